import { config } from '../../core/config';
import { FileCacheType, FileType, ReadStatus } from '../../core/enums';
import { withTimeout } from '../../core/withTimeout';
import type { AudioContent, ImageContent, VideoContent } from '../../models/chat/content';
import { imageUtil } from '../../models/chat/imageUtil';
import { pictureSize } from '../../platform/pictureSize';
import type { Pixels } from '../../platform/pictureSize/types';
import { fileCache } from '../file/fileCache';
import { isRemote } from '../file/remote';

/** Files of a picker or recorder may be gone after a restart: messages have their own copies. */
const copyFile = (path: string, type: FileType) => fileCache.cp(path, FileCacheType.User, type);

const sizeLimit = 5000;

/** A picture whose size can't be read is sent too, with the usual size. */
async function sizeOf(address: string): Promise<Pixels> {
  let size: Partial<Pixels> = {};
  const reading = pictureSize(address).then((read) => {
    size = read;
  });
  await withTimeout(sizeLimit, reading).catch(() => {});
  return { width: imageUtil.fixWidith(size.width), height: imageUtil.fixHeight(size.height) };
}

export const recordedVoice = async (recording: string, seconds: number): Promise<AudioContent> => ({
  path: await copyFile(recording, FileType.Audio),
  duration: seconds,
  readStatus: ReadStatus.Readed,
});

/** The content of a picture message. `source` is a file on the phone, or the URL of a sticker. */
export async function picture(
  source: string,
  more: Pick<ImageContent, 'clubTaskSubmit' | 'fileId'> & { fileType: FileType },
): Promise<ImageContent> {
  if (isRemote(source)) {
    const thumbnailUrl = more.fileType === FileType.Gif ? source : source + config.imgSize.thumbnail;
    return { originUrl: source, thumbnailUrl, ...(await sizeOf(source)), ...more };
  }
  const path = await copyFile(source, more.fileType);
  return { originPath: path, thumbnailPath: path, ...(await sizeOf(fileCache.wrapPath(path))), ...more };
}

/** A video to send, with the task or game that it answers. */
export interface LocalFilm
  extends Pick<VideoContent, 'duration' | 'clubTaskSubmit' | 'clubAdventureGameSubmit'> {
  video: string;
  /** The picture that is shown until the video plays. */
  poster: string;
  needsCompression: boolean;
}

export async function film({ video, poster, needsCompression, ...more }: LocalFilm): Promise<VideoContent> {
  const posterPath = await copyFile(poster, FileType.Poster);
  const file = needsCompression
    ? { oriVideoPath: video }
    : { videoPath: await copyFile(video, FileType.Video) };
  return { posterPath, ...file, ...(await sizeOf(fileCache.wrapPath(posterPath))), ...more };
}
