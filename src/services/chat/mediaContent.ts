import { config } from '../../core/config';
import { FileCacheType, FileType, ReadStatus } from '../../core/enums';
import type { AudioContent, ImageContent, VideoContent } from '../../models/chat/content';
import { imageUtil } from '../../models/chat/imageUtil';
import { pictureSize } from '../../platform/pictureSize';
import type { Pixels } from '../../platform/pictureSize/types';
import { withTimeout } from '../../utils/withTimeout';
import { fileCache } from '../file/fileCache';

/** What a picker or a recorder gives may vanish with the next start: messages keep copies of their own. */
const keep = (path: string, type: FileType) => fileCache.cp(path, FileCacheType.User, type);

const sizeLimit = 5000;

/** A picture without a readable size is sent too, in the usual shape. */
async function sizeOf(address: string): Promise<Pixels> {
  let size: Partial<Pixels> = {};
  const reading = pictureSize(address).then((read) => {
    size = read;
  });
  await withTimeout(sizeLimit, reading).catch(() => {});
  return { width: imageUtil.fixWidith(size.width), height: imageUtil.fixHeight(size.height) };
}

export const recordedVoice = async (recording: string, seconds: number): Promise<AudioContent> => ({
  path: await keep(recording, FileType.Audio),
  duration: seconds,
  readStatus: ReadStatus.Readed,
});

/** A file of the phone, or a sticker that lies on the network already. */
export async function picture(
  source: string,
  more: Pick<ImageContent, 'clubTaskSubmit' | 'fileId'> & { fileType: FileType },
): Promise<ImageContent> {
  if (/^https?:\/\//i.test(source)) {
    const thumbnailUrl = more.fileType === FileType.Gif ? source : source + config.imgSize.thumbnail;
    return { originUrl: source, thumbnailUrl, ...(await sizeOf(source)), ...more };
  }
  const path = await keep(source, more.fileType);
  return { originPath: path, thumbnailPath: path, ...(await sizeOf(fileCache.wrapPath(path))), ...more };
}

/** A film that is about to be sent, with what it answers. */
export interface LocalFilm
  extends Pick<VideoContent, 'duration' | 'clubTaskSubmit' | 'clubAdventureGameSubmit'> {
  video: string;
  /** Its still picture. */
  poster: string;
  needsCompression: boolean;
}

export async function film({ video, poster, needsCompression, ...more }: LocalFilm): Promise<VideoContent> {
  const posterPath = await keep(poster, FileType.Poster);
  const file = needsCompression ? { oriVideoPath: video } : { videoPath: await keep(video, FileType.Video) };
  return { posterPath, ...file, ...(await sizeOf(fileCache.wrapPath(posterPath))), ...more };
}
