import type { FileCacheType, FileDirectionType, FileTaskStatus, FileTaskType, FileType } from '../core/enums';

/** The phone's copy of a remote file. */
export interface FileCache {
  url: string;
  path: string;
  type: FileCacheType;
  /** Milliseconds. */
  createTime: number;
}

/** The details of the file to upload. Only videos have a poster. */
interface FileInfo {
  filePath: string;
  width?: number;
  height?: number;
  posterPath?: string;
  duration?: number;
}

/** One file that waits for its upload. */
export interface FileTask {
  /** The post or the album photo that the file belongs to. */
  taskId: string;
  taskType: FileTaskType;
  /** The file's place among the files of the same post, from 0. */
  sort: number;
  owner: string;
  taskStatus: FileTaskStatus;
  directionType: FileDirectionType;
  fileType: FileType;
  fileInfo: FileInfo;
  fileInfoStr?: string;
}

/** The compressed copy of a video. */
export interface FileCompress {
  oriPath: string;
  compressPath: string;
  /** Milliseconds. */
  createTime: number;
}
