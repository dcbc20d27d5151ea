import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface CameraHandle {
  /** Records until `stop`, but no longer than `seconds`, and answers a temporary file. */
  record(seconds: number): Promise<string>;
  stop(): void;
}

/**
 * There is no camera, or the member doesn't let the app use it; or all that this device makes of it are films that
 * others can't play.
 */
export type CameraError = 'noCamera' | 'noFilms';

/** What the camera sees, with nothing drawn over it. */
export interface CameraProps {
  front: boolean;
  onReady(): void;
  onError(why: CameraError): void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<CameraHandle>;
}
