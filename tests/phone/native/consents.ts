const kinds = ['camera', 'photos', 'microphone', 'location', 'notifications'] as const;
export type Kind = (typeof kinds)[number];

/** What the member lets the app do. The system asks once; whoever refuses is sent to the settings from then on. */
export class Consents {
  /** How the member answers the system's question. */
  readonly refuses = new Set<Kind>();
  readonly asked: Kind[] = [];
  private readonly given = new Map<Kind, boolean>();

  has(kind: Kind): boolean {
    return this.given.get(kind) ?? false;
  }

  module(kind: Kind, check: string, request: string) {
    const state = async () => {
      const granted = this.given.get(kind);
      const status = granted === undefined ? 'undetermined' : granted ? 'granted' : 'denied';
      return { status, granted: granted === true, canAskAgain: granted !== false, expires: 'never' };
    };
    return {
      [check]: state,
      [request]: async () => {
        if (!this.given.has(kind)) {
          this.asked.push(kind);
          this.given.set(kind, !this.refuses.has(kind));
        }
        return state();
      },
    };
  }
}
