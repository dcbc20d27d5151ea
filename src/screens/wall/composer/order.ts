/** The place of a grid that a point lies on; the last one for points behind it. */
export function placeAt(x: number, y: number, cell: number, columns: number, count: number): number {
  const column = Math.min(columns - 1, Math.max(0, Math.floor(x / cell)));
  const row = Math.max(0, Math.floor(y / cell));
  return Math.min(count - 1, row * columns + column);
}

/** The others make room. */
export function moved<Item>(items: Item[], from: number, to: number): Item[] {
  const rest = items.filter((_, index) => index !== from);
  return [...rest.slice(0, to), items[from], ...rest.slice(to)];
}

/** The two change places. */
export function exchanged<Item>(items: Item[], from: number, to: number): Item[] {
  return items.with(from, items[to]).with(to, items[from]);
}
