/** Returns the number nearest to `value` that lies between `low` and `high`. */
export const clamp = (value: number, low: number, high: number): number =>
  Math.max(low, Math.min(value, high));
