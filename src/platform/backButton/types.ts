export interface BackButton {
  /**
   * The newest listener is asked first; one that answers true has handled the press, and no other is asked. When
   * none has, the app closes. Answers how to stop listening.
   */
  listen(listener: () => boolean): () => void;
  closeApp(): void;
  /** Until that ends, a browser asks before it closes the app or loads it anew. Phones do neither. */
  holdPage(): () => void;
}
