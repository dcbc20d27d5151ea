/** Returns a number in short form: "999", "1k", "1.3k". */
export function shortCount(count: number): string {
  if (count < 1000) return String(count);
  return `${(count / 1000).toFixed(1).replace('.0', '')}k`;
}
