/** Converts pictures, voice messages and videos to the fields with which they are sent, and back. */
import { ReadStatus } from '../../../core/enums';
import type { Payload } from '../../payload';
import type { AudioContent, ImageContent, VideoContent } from '../content';
import { imageUtil } from '../imageUtil';
import { audioContent, imageContent, videoContent } from './received';

export const imageFromWire = (sent: Payload): ImageContent =>
  imageContent({
    originUrl: sent.origin,
    thumbnailUrl: sent.thumbnail,
    width: sent.origin_w,
    height: sent.origin_h,
    fileType: sent.fileType,
    fileId: sent.fileId,
  });

export const audioFromWire = (sent: Payload): AudioContent =>
  audioContent({ url: sent.audioRemoteUrl, duration: sent.audioTimeLength });

export const videoFromWire = (sent: Payload): VideoContent =>
  videoContent({
    videoUrl: sent.videoRemote,
    posterUrl: sent.thumbRemote,
    width: sent.videoWidth,
    height: sent.videoHeight,
    duration: sent.duration,
  });

/**
 * Clubs and the world channel have always sent "acc", private chats "aac"; older versions of the app read
 * both.
 */
export const audioToWire = ({ url, duration }: AudioContent, audioType: 'acc' | 'aac'): Payload => ({
  audioRemoteUrl: url,
  audioType,
  audioTimeLength: duration,
  readStatus: ReadStatus.UnRead,
});

export function videoToWire({ posterUrl, videoUrl, width = 0, height = 0, duration }: VideoContent): Payload {
  const scale = imageUtil.getImageSizeScale(width, height);
  return {
    thumbRemote: posterUrl,
    videoRemote: videoUrl,
    videoWidth: width,
    videoHeight: height,
    thumbWidth: width * scale,
    thumbHeight: height * scale,
    duration,
  };
}
