export interface Motion {
  /** Phones can move things beside the app's own thread, browsers can't. */
  nativeDriver: boolean;
  /** The member asked the device for less movement. */
  reduced(): boolean;
}
