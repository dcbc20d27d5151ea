/** The service gives ids as numbers here and as texts there, and takes both. */
export type Id = string | number;

/** One page of a list; `pos` of the next request is the number of entries loaded so far. */
export interface Page<T> {
  list: T[];
  /** All entries, not only those of the page. */
  total: number;
}

/** What is left after something was paid. */
export interface Balance {
  remain_diamond: number;
}
