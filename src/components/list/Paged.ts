import type { RefreshState } from '../../stores/paging/PagedList';

/** What a `PagedListView` needs of its list: a `PagedList`, or a store that behaves like one. */
export interface Paged<Row> {
  list: readonly Row[];
  refreshState: RefreshState;
  /** Where the next page of the list begins: 0 until the first page has come. */
  pos?: number;
  /** Why the last load failed. */
  failure?: unknown;
  load(state: RefreshState): unknown;
  /** Loads what is new. Without it, the list stays as it is when the member comes back to it. */
  catchUp?(): Promise<boolean>;
}
