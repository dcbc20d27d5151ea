import type { View } from 'react-native';

export interface ViewShot {
  /** The address of a JPEG picture of that view; rejects where none can be taken. */
  capture(view: View): Promise<string>;
}
