export type Kind = 'camera' | 'photos' | 'microphone' | 'location' | 'notifications' | 'headset';

/**
 * The app's permissions. The system asks the member once for each; later, only the system's settings can
 * change the answer.
 */
export class Consents {
  /** The permissions that the member refuses when the system asks. */
  readonly refuses = new Set<Kind>();
  private readonly given = new Map<Kind, boolean>();
  private readonly ended = new Set<Kind>();

  has(kind: Kind): boolean {
    return this.given.get(kind) ?? false;
  }

  ask(kind: Kind): boolean {
    if (!this.given.has(kind)) this.given.set(kind, !this.refuses.has(kind));
    return this.has(kind);
  }

  /** Ends a permission that the member gave "only this time", as Android does. It may be asked for again. */
  end(kind: Kind): void {
    this.given.delete(kind);
    this.ended.add(kind);
  }

  module(kind: Kind, check: string, request: string) {
    const state = async () => {
      const granted = this.given.get(kind);
      const unasked = granted === undefined && !this.ended.has(kind);
      const status = unasked ? 'undetermined' : granted ? 'granted' : 'denied';
      return { status, granted: granted === true, canAskAgain: granted !== false, expires: 'never' };
    };
    return {
      [check]: state,
      [request]: () => {
        this.ask(kind);
        return state();
      },
    };
  }
}
