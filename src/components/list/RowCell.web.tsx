import { type RefObject, useLayoutEffect } from 'react';
import { View, type ViewProps } from 'react-native';

interface Props extends ViewProps {
  index: number;
  /** The element of the cell, set by a list that reuses its cells. */
  ref?: RefObject<HTMLElement | null>;
}

/**
 * The cell of a row, by which `platform/focus` knows the rows of a list. A list that scrolls may reuse its first cells for the next rows, and moves them by their
 * style only. Screen readers, the Tab key and copied text follow the order of the elements, so the elements
 * are sorted.
 */
export function RowCell({ index, ref, ...props }: Props) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: a cell whose index has changed belongs elsewhere
  useLayoutEffect(() => {
    if (ref) sort(ref.current!.parentElement!);
  }, [ref, index]);
  return <View {...props} ref={ref as never} dataSet={{ index: String(index) }} />;
}

const indexOf = (cell: HTMLElement) => Number(cell.dataset.index);

/** Moves as few cells as possible, as an element that is moved loses the focus. */
function sort(list: HTMLElement): void {
  const cells = [...list.children] as HTMLElement[];
  const inOrder: HTMLElement[][] = [];
  for (const cell of cells) {
    const before = inOrder.filter((some) => indexOf(some.at(-1)!) < indexOf(cell));
    inOrder.push([...longest(before), cell]);
  }
  const staying = new Set(longest(inOrder));
  let next: HTMLElement | null = null;
  for (const cell of cells.sort((a, b) => indexOf(b) - indexOf(a))) {
    if (!staying.has(cell)) list.insertBefore(cell, next);
    next = cell;
  }
}

const longest = (some: HTMLElement[][]): HTMLElement[] =>
  some.reduce((best, one) => (one.length > best.length ? one : best), []);
