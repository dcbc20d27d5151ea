import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface CameraHandle {
  /** Records until `stop`, but no longer than `seconds`, and answers a temporary file. */
  record(seconds: number): Promise<string>;
  stop(): void;
}

/** What the camera sees, with nothing drawn over it. */
export interface CameraProps {
  front: boolean;
  onReady(): void;
  /** There is no camera, or the member doesn't let the app use it. */
  onError(): void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<CameraHandle>;
}
