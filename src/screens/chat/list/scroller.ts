import type { ReactElement, Ref } from 'react';

/** Called in layout effects, so that nobody sees the way. */
export interface ScrollerHandle {
  toNewest(): void;
  toOldest(): void;
}

/**
 * A conversation that scrolls from its newest message, at the bottom, upwards. Whatever joins at either end, what the
 * member looks at stays where it is; a short one stands at the top.
 */
export interface ScrollerProps<Row extends { id: string }> {
  /** Oldest first. */
  rows: readonly Row[];
  /** Always the same function: it is called again only for rows that changed. */
  draw: (row: Row) => ReactElement;
  /** What a screen reader calls the list. */
  label: string;
  /** Above the oldest row. */
  header: ReactElement;
  /** Called when the member comes this near to the oldest row, in screens. */
  onOlder?: () => void;
  within: number;
  /** Nothing scrolls while a finger holds the talk button. */
  locked: boolean;
  ref: Ref<ScrollerHandle>;
}
