export interface Sound {
  /**
   * Resolves to true when the sound has been played to its end, and to false when it was stopped or can't be
   * played.
   */
  readonly ended: Promise<boolean>;
  stop(): void;
}

export interface Playing extends Sound {
  /** Pauses the sound. `ended` doesn't resolve because of that. */
  pause(): void;
}

export interface Player {
  /** Plays a voice message or an alert. `path` is a local file or a URL. */
  play(path: string): Playing;
}
