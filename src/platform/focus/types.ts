/** The focus of keyboards and screen readers. */
export interface Focus {
  /** Moves the focus into a view that has just opened. Returns a function that moves it back. */
  enter(view: unknown): () => void;
  /**
   * Calls back when the mouse button is released, or at once if it isn't down. Browsers focus a field as soon
   * as the button goes down. If the page moved at that moment, the click would miss its target.
   */
  afterPress(callback: () => void): void;
  /** Has the screen reader say a text, if the member uses one. */
  say(text: string): void;
}
