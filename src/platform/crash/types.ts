export interface Crash {
  /** Replaces React Native's own handler of uncaught errors. */
  onUncaught(handler: (failure: unknown) => void): void;
  /** The address of the file with the running code; `undefined` where there is none that could be sent. */
  runningBundle(): string | undefined;
}
