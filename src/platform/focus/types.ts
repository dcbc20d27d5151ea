/** The focus of keyboards and screen readers. */
export interface Focus {
  /** Moves the focus into a view that has just opened. Returns a function that gives it back. */
  enter(view: unknown): () => void;
  /**
   * Calls back once the mouse is up, or at once where none is down. A browser focuses a field while the press
   * is under way: what moves the field at that moment takes it away from under the pointer.
   */
  afterPress(callback: () => void): void;
  /** Has the screen reader say a text, if there is one. */
  say(text: string): void;
}
