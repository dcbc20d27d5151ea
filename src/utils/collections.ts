export const arrayUtil = {
  /** What the new list no longer holds (`moreArray`) and what it holds for the first time (`lessArray`). */
  diff<T>(old: T[], current: T[], match: (one: T, other: T) => boolean): { moreArray: T[]; lessArray: T[] } {
    const missingIn = (list: T[]) => (one: T) => !list.some((other) => match(one, other));
    return { moreArray: old.filter(missingIn(current)), lessArray: current.filter(missingIn(old)) };
  },
};

export const objectUtil = {
  /** True for `undefined`, `null`, a blank text, and a list or record without entries. */
  isEmpty: (value: unknown): boolean =>
    value == null || (typeof value === 'string' ? !value.trim() : objectUtil.isEmptyObject(value)),

  isEmptyObject: (value: unknown): boolean =>
    typeof value === 'object' && value !== null && Object.keys(value).length === 0,
};

/** The list with `one` at its end, or without it if it was there. */
export const toggled = <T>(list: readonly T[], one: T): T[] =>
  list.includes(one) ? list.filter((other) => other !== one) : [...list, one];
