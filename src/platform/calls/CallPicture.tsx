import { calls } from './index';
import type * as Pictures from './PhonePicture';
import type { CallPictureProps } from './picture';

/** Without calls there is nothing to see. */
export const CallPicture: (props: CallPictureProps) => React.ReactNode = calls.available
  ? (require('./PhonePicture') as typeof Pictures).PhonePicture
  : () => null;
