import { windowSize } from '../../platform/window';

/** The size that is assumed for a picture whose message names none. */
const defaultSize = { width: 174, height: 240 };

const share = (part: number) => Math.round(part * windowSize().width);
const size = (value: unknown, instead: number) => (Number(value) > 0 ? Number(value) : instead);

/**
 * The least width and height of a picture in a chat, in points. A panorama or a long screenshot is cropped:
 * if it were only scaled down, it would be too thin to touch.
 */
const shortest = 44;

export const imageUtil = {
  /** Returns the factor by which a picture or a video's poster shrinks to fit into the conversation. */
  getImageSizeScale: (width: number, height: number) => Math.min(1, share(0.4508) / width, 240 / height),

  /** Returns the factor by which a sticker shrinks to fit into the conversation. */
  getEmojSizeScale: (width: number, height: number) => Math.min(1, share(0.35) / width, 187 / height),

  /** Returns the size in which the conversation shows a picture that is scaled by `scale`. */
  shownSize: (width: number, height: number, scale: number) => ({
    width: Math.max(shortest, Math.round(width * scale)),
    height: Math.max(shortest, Math.round(height * scale)),
  }),

  fixWidith: (width: unknown) => size(width, defaultSize.width),
  fixHeight: (height: unknown) => size(height, defaultSize.height),
};
