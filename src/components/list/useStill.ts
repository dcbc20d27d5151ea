import { useEffect, useReducer, useRef } from 'react';
import { finger } from '../finger';
import { look } from '../sight';

/**
 * Returns the rows of a list, which keep their places while a finger is down: it must press the row that the
 * member saw. Rows that are added at the end are returned at once.
 */
export function useStill<Rows extends readonly unknown[] | null | undefined>(
  rows: Rows,
  keyOf: (row: NonNullable<Rows>[number], index: number) => unknown,
): Rows {
  const shown = useRef(rows);
  const [, rerender] = useReducer((times: number) => times + 1, 0);
  const isMoved = () =>
    shown.current?.some(
      (row, index) => !rows || index >= rows.length || keyOf(rows[index], index) !== keyOf(row, index),
    );
  const waits = finger.isDown && rows !== shown.current && isMoved();
  if (!waits) shown.current = rows;
  useEffect(() => {
    if (!waits) return;
    return finger.onLeave(() => {
      look();
      rerender();
    });
  }, [waits]);
  return shown.current;
}
