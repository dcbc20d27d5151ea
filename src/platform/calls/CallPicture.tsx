import type { CallPictureProps } from './picture';

/** Without calls there is nothing to see. */
export const CallPicture = (_: CallPictureProps) => null;
