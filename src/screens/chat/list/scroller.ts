import type { ReactElement, Ref } from 'react';

/**
 * Scrolls a message list to either end. Call its methods in layout effects, so that the jump isn't visible.
 */
export interface ScrollerHandle {
  toNewest(): void;
  toOldest(): void;
}

/**
 * The props of a message list, which starts at the newest message, at the bottom. When rows are added at
 * either end, the visible ones stay where they are. A list shorter than the screen is aligned to the top.
 */
export interface ScrollerProps<Row extends { id: string }> {
  /** The messages, oldest first. */
  rows: readonly Row[];
  /** Renders a row. It must stay the same function: it is called again only for rows that have changed. */
  draw: (row: Row) => ReactElement;
  /** The name of the message list for screen readers. */
  label: string;
  /** Content that is shown above the oldest message. */
  header: ReactElement;
  /** Called when the member scrolls near the oldest message: less than `within` screen heights away. */
  onOlder?: () => void;
  within: number;
  /** Disables scrolling of the message list, while the talk button is held. */
  locked: boolean;
  ref: Ref<ScrollerHandle>;
}
