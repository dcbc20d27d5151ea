import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Picture } from '../../core/asset/types';

export interface VideoHandle {
  seek(seconds: number): void;
}

/** A film without any controls of its own. Times are seconds. */
export interface VideoProps {
  /** A local file, an address, or a film that comes with the app. */
  source: string | Picture;
  paused?: boolean;
  repeat?: boolean;
  muted?: boolean;
  /** 0 to 1. */
  volume?: number;
  fit?: 'contain' | 'cover';
  style?: StyleProp<ViewStyle>;
  /** Called with 0 while the film's length isn't known yet, and again once it is. */
  onLoad?(duration: number): void;
  /** Called when the film's first picture is on the screen. */
  onReady?(): void;
  onProgress?(time: number): void;
  onEnd?(): void;
  onError?(reason: string): void;
  ref?: Ref<VideoHandle>;
}
