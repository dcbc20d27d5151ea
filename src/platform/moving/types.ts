import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

interface Place {
  x?: number;
  y?: number;
  /** Degrees by which the content is turned. */
  turn?: number;
}

/** A movement at constant speed. Another object, even an equal one, begins a new movement. */
export interface Path {
  from: Place;
  to: Place;
  duration: number;
  /** Repeats the movement until the component unmounts. */
  repeat?: boolean;
}

export interface MovingProps {
  path: Path;
  onEnd?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}
