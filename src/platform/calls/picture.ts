import type { CallStream } from './types';

/** Fills its parent with the stream's pictures; the sound comes from the line itself. */
export interface CallPictureProps {
  stream: CallStream;
  /** The own face is shown as in a mirror. */
  mirrored: boolean;
  /** It lies on another picture. Android draws both below the app, and has to be told which comes first. */
  above?: boolean;
}
