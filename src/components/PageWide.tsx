import type { ReactNode } from 'react';

/**
 * The picture or colour behind something in a list that reaches to the right edge of the page: on a computer,
 * it also lies behind the list's scroll bar. It fills its parent, and takes no touches.
 */
export const PageWide = ({ children }: { children: ReactNode }) => children;
