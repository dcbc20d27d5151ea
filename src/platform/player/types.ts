export interface Sound {
  /**
   * Resolves to true when the sound has been played to its end, and to false when it was stopped or can't be
   * played.
   */
  readonly ended: Promise<boolean>;
  stop(): void;
}

/** A sound that the device is playing. */
export interface Playing extends Sound {
  /** Silences the sound without ending it. */
  pause(): void;
}

export interface Player {
  /** Voices and alerts: a local file, or an address. */
  play(path: string): Playing;
}
