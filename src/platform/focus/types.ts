/** The focus of keyboards and screen readers. */
export interface Focus {
  /**
   * Props of a control that only saves a finger or the mouse some work: the Tab key passes over it. Screen
   * readers still find it.
   */
  notByTab: { tabIndex?: -1 };
  /**
   * When nothing has the focus any more, gives it back to what had it last in a page that is shown again, or in
   * the whole app.
   */
  comeBack(page?: unknown): void;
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
