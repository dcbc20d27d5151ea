import { uploadApi } from '../../api/uploadApi';
import { FileType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { resetAtSignOut } from '../../core/resetAtSignOut';
import { files } from '../../platform/files';
import type { Watched } from '../../platform/videoCompression/types';
import { fileCache } from './fileCache';
import { smallerFilm } from './smallerFilm';

export interface UploadRequest {
  path: string;
  type: FileType;
  /** The width of the picture or video, in pixels. */
  width?: number;
  height?: number;
  /** The length of the video or sound, in milliseconds. */
  duration?: number;
  /** The still picture of a video. */
  posterPath?: string;
  /** Tells the service what the file belongs to. */
  notifyParams?: object;
  /**
   * Watches a video being compressed, which takes minutes in some browsers. Without it, that counts as the first
   * half of the upload's progress.
   */
  watched?: Watched;
}

export interface UploadResult {
  fileId: string;
  url: string;
  posterUrl?: string;
}

/** Compressed copies of videos whose upload failed, for the next attempt. */
const compressedCopies = resetAtSignOut(new Map<string, string>());

/** Compresses a video: phones record ten times the data that a phone needs to show it. */
async function compressed({ path, type, duration, ...request }: UploadRequest): Promise<string> {
  if (type !== FileType.Video || !duration) return path;
  const known = compressedCopies.get(path);
  if (known && (await files.exists(known))) return known;
  const watched = request.watched ?? { onProgress: (part) => eventConfig.emitUploadEvent(path, part, 2) };
  const copy = await smallerFilm(path, duration, watched);
  if (copy) compressedCopies.set(path, copy);
  return copy ?? path;
}

export const upload = {
  /** Reserves a place in the storage, uploads the file there, and tells the service that it has arrived. */
  async uploadUcloud(request: UploadRequest, api = uploadApi): Promise<UploadResult> {
    const { path, type, width, height, duration, posterPath, notifyParams } = request;
    const sent = await compressed(request);
    const slot = await api.createUcloudUpload(type, width, height, duration);
    const { file_id: fileId, file_url: url, thumbnail_url: posterUrl } = slot;
    const sending = [api.uploadUcloudFile(sent, fileId, slot.signature, type, path)];
    if (type === FileType.Video && posterPath) {
      const { thumbnail_id, thumbnail_signature } = slot;
      sending.push(api.uploadUcloudFile(posterPath, thumbnail_id!, thumbnail_signature!, FileType.Poster));
    }
    await Promise.all(sending);
    await api.noticeUlcoudUpload(fileId, notifyParams);
    if (sent !== path) fileCache.rm(sent);
    return { fileId, url, posterUrl };
  },
};
