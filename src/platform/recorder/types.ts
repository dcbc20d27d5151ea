/** One voice recording at a time. */
export interface Recorder {
  /** Rejects when the microphone can't be had. `onTime` hears, a few times a second, how many seconds there are. */
  start(onTime: (seconds: number) => void): Promise<void>;
  /** Ends the recording and answers its file, a temporary one. */
  stop(): Promise<string>;
}

export const reportEvery = 200;
