export interface BackButton {
  /**
   * Calls `listener` when Back is pressed, unless a newer listener returns true. If none returns true, the
   * app closes. Returns a function that removes the listener.
   */
  listen(listener: () => boolean): () => void;
  closeApp(): void;
  /**
   * Until the returned function is called, a browser asks the member before it closes or reloads the page.
   * Does nothing on phones.
   */
  holdPage(): () => void;
}
