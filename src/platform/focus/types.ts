/** Where keys and screen readers are. */
export interface Focus {
  /** Moves it into a view that has just opened; answers how to give it back. */
  enter(view: unknown): () => void;
  /** Says a text aloud to those who listen. */
  say(text: string): void;
}
