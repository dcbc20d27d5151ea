import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

interface Place {
  x?: number;
  y?: number;
  /** Degrees. */
  turn?: number;
}

/** An even movement. Another record, even an equal one, begins a new movement. */
export interface Path {
  from: Place;
  to: Place;
  duration: number;
  /** Again and again, for as long as it is shown. */
  repeat?: boolean;
}

export interface MovingProps {
  path: Path;
  onEnd?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}
