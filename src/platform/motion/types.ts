export interface Motion {
  /** Whether animations can run on a native thread. Only phones have one. */
  nativeDriver: boolean;
  /** Whether the member has asked the device for less movement. */
  reduced(): boolean;
}
