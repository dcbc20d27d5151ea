/** One voice recording at a time. */
export interface Recorder {
  /** Rejects when the microphone can't be used. `onTime` gets the length so far, a few times a second. */
  start(onTime: (seconds: number) => void): Promise<void>;
  /** Ends the recording and resolves to the path of its temporary file. */
  stop(): Promise<string>;
}

export const reportEvery = 200;
