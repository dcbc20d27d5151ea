import type { CallStream } from './types';

/** Fills its parent with the stream's video. The call's connection plays the sound. */
export interface CallPictureProps {
  stream: CallStream;
  /** For the member's own face, which is shown as in a mirror. */
  mirrored: boolean;
  /**
   * Whether the video lies on another one. Android renders both below the app, and has to be told their
   * order.
   */
  above?: boolean;
}
