/**
 * How keys move through lists. `components/list/RowCell` marks the rows.
 */
const mark = '[data-index]';
const control = '[tabindex="0"], a[href], input, textarea';

/** Whether a row can be seen, and isn't covered by a header. */
function isSeen(row: Element): boolean {
  const { left, top, width, bottom } = row.getBoundingClientRect();
  const middle = (Math.max(top, 0) + Math.min(bottom, innerHeight)) / 2;
  return row.contains(document.elementFromPoint(left + width / 2, middle));
}

/** The rows that the Tab key passes over now. */
let skipped: HTMLElement[] = [];
function release(): void {
  for (const row of skipped) row.inert = false;
  skipped = [];
}

/**
 * For the Tab key, a list is one stop: it leads through the controls of one row and then out of the list, which
 * may have no end. The browser itself looks for the next control, and passes over the rows that are inert at
 * that moment. Screen readers never notice.
 */
addEventListener(
  'keydown',
  ({ key }) => {
    release(); // on a busy page, the next key comes before the timeout
    if (key !== 'Tab') return;
    const lists = new Set([...document.querySelectorAll(mark)].map((row) => row.parentElement!));
    for (const list of lists) {
      const rows = [...list.children].filter((child): child is HTMLElement => child.matches(mark));
      const stop = rows.find((row) => row.contains(document.activeElement)) ?? rows.find(isSeen);
      if (stop) skipped.push(...rows.filter((row) => row !== stop && !row.inert));
    }
    for (const row of skipped) row.inert = true;
    setTimeout(release);
  },
  true,
);

const steps: Record<string, 'nextElementSibling' | 'previousElementSibling'> = {
  ArrowDown: 'nextElementSibling',
  ArrowRight: 'nextElementSibling',
  ArrowUp: 'previousElementSibling',
  ArrowLeft: 'previousElementSibling',
};

/** Arrow keys lead from row to row. Controls that use these keys themselves stop or cancel the event. */
addEventListener('keydown', (event) => {
  const step = steps[event.key];
  if (!step || event.defaultPrevented || event.altKey || event.ctrlKey || event.metaKey) return;
  let row = (event.target as Element).closest?.(mark);
  if (!row) return;
  let next: HTMLElement | null | undefined;
  while (row && !next) {
    row = row[step];
    next = row?.matches(control) ? (row as HTMLElement) : row?.querySelector<HTMLElement>(control);
  }
  if (!next) return;
  event.preventDefault();
  next.focus();
});
