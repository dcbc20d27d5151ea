const lettersIn = (text: string): number => text.match(/[\p{L}\p{N}]/gu)?.length ?? 0;

/** Where the cursor belongs after a field has changed the typed text: before the same letters and digits. */
export function cursorAfter(typed: string, cursor: number, shown: string): number {
  const behind = lettersIn(typed.slice(cursor));
  if (lettersIn(shown.slice(cursor)) === behind) return Math.min(cursor, shown.length);
  let place = shown.length;
  while (place > 0 && lettersIn(shown.slice(place)) < behind) place--;
  return place;
}
