import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface CameraHandle {
  /**
   * Records until `stop`, but no longer than `seconds`. Resolves to the path of a temporary file. Some browsers
   * have to convert the film first: `onProgress` gets how much is done, from 0 to 1.
   */
  record(seconds: number, onProgress?: (part: number) => void): Promise<string>;
  stop(): void;
}

/**
 * "noCamera": the device has no camera, or the member doesn't let the app use it. "noFilms": this device
 * can't make films that others can play.
 */
export type CameraError = 'noCamera' | 'noFilms';

/** Shows what the camera sees, without any controls. */
export interface CameraProps {
  front: boolean;
  onReady(): void;
  onError(why: CameraError): void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<CameraHandle>;
}
