import { calls } from './index';
import type * as Pictures from './PhonePicture';
import type { CallPictureProps } from './picture';

/** Renders nothing in a build without the native module for calls, which `PhonePicture` imports. */
export const CallPicture: (props: CallPictureProps) => React.ReactNode = calls.available
  ? (require('./PhonePicture') as typeof Pictures).PhonePicture
  : () => null;
