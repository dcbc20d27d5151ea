export interface Sound {
  /** True once it has run to its end; false when it was stopped, or can't be played. */
  readonly ended: Promise<boolean>;
  stop(): void;
}

export interface Player {
  /** Voices and alerts: a local file, or an address. */
  play(path: string): Sound;
}
