export interface WindowSize {
  width: number;
  height: number;
}

export interface Point {
  x: number;
  y: number;
}

/** Something drawn on the screen, such as a `View`, that others can point at. */
export interface Anchor {
  measureInWindow(report: (x: number, y: number, width: number, height: number) => void): void;
}
