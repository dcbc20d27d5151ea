/** Where keys, screen readers and fingers are. */
export interface Focus {
  /** Moves it into a view that has just opened; answers how to give it back. */
  enter(view: unknown): () => void;
  /**
   * Calls back once the mouse is up, or at once where none is down. A browser focuses a field while the press is under
   * way: what moves the field at that moment takes it away from under the pointer.
   */
  afterPress(callback: () => void): void;
  /** Says a text aloud to those who listen. */
  say(text: string): void;
}
