import { clamp } from '../../../components/clamp';

/** Returns the index of the grid cell at a point; the last index for points behind the last cell. */
export function placeAt(x: number, y: number, cell: number, columns: number, count: number): number {
  const column = clamp(Math.floor(x / cell), 0, columns - 1);
  const row = Math.max(0, Math.floor(y / cell));
  return Math.min(count - 1, row * columns + column);
}

/** Moves an item to another index; the items between shift by one. */
export function moved<Item>(items: Item[], from: number, to: number): Item[] {
  const rest = items.filter((_, index) => index !== from);
  return [...rest.slice(0, to), items[from], ...rest.slice(to)];
}

export function exchanged<Item>(items: Item[], from: number, to: number): Item[] {
  return items.with(from, items[to]).with(to, items[from]);
}
