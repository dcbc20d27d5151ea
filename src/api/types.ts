/** The service sends ids as numbers or as strings, and accepts both. */
export type Id = string | number;

/** One page of a list; `pos` of the next request is the number of entries loaded so far. */
export interface Page<T> {
  list: T[];
  /** All entries, not only those of the page. */
  total: number;
}

/** What the member has left after a payment. */
export interface Balance {
  remain_diamond: number;
}
