export interface Crash {
  /** Takes the place of the toolkit's own handler. */
  onUncaught(handler: (failure: unknown) => void): void;
  /** The file of the code that is running, or nothing where there is none to send. */
  runningBundle(): string | undefined;
}
