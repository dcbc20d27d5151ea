export interface BackButton {
  /**
   * Calls the newest listener first. One that returns true has handled the press, and the others aren't
   * called. When none has, the app closes. Returns a function that removes the listener.
   */
  listen(listener: () => boolean): () => void;
  closeApp(): void;
  /**
   * Until the returned function is called, a browser asks the member before it closes or reloads the page.
   * Does nothing on phones.
   */
  holdPage(): () => void;
}
