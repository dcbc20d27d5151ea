export interface WindowSize {
  width: number;
  height: number;
}

export interface Point {
  x: number;
  y: number;
}

/** A mounted component, such as a `View`, whose place on the screen can be measured. */
export interface Anchor {
  measureInWindow(report: (x: number, y: number, width: number, height: number) => void): void;
}

/** Called for each scrolling, with a function that returns whether a view lies in what is scrolled. */
export type ScrollListener = (holds: (view: unknown) => boolean) => void;
