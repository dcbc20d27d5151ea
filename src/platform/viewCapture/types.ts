import type { View } from 'react-native';

export interface ViewCapture {
  /**
   * Writes what a view shows to a picture file and resolves to its address. Rejects where that can't be done.
   */
  capture(view: View, quality: number): Promise<string>;
}
