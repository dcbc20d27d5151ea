import { action, makeObservable, observable, observableRef } from 'mobx';
import { createStores } from '../../core/registry';

/** What a paged list is doing. The numbers are shared by every store and screen that has one. */
export enum RefreshState {
  Idle = 0,
  /** A pull: begins again at the top. */
  HeaderRefreshing = 1,
  /** The next page. */
  FooterRefreshing = 2,
  NoMoreData = 3,
  Failure = 4,
  /** The first page since the list opened. */
  FirstLoad = 5,
  /** A first page fetched before the list is shown; left out when there are rows already. */
  PreLoad = 6,
}

export interface PageRequest {
  pos: number;
  limit: number;
  /** The page will replace the list. */
  first: boolean;
  state: RefreshState;
}

export interface PagedListOptions<Row, Answer> {
  load: (request: PageRequest) => Promise<Answer>;
  limit?: number;
  /** Where the rows stand in an answer; without it, in `list`. */
  rows?: (answer: Answer) => Row[];
  /** Takes what else came with a page, in the same moment as its rows. */
  onPage?: (answer: Answer, request: PageRequest) => void;
  /** Rows with the same key are shown once, where they first stood. */
  keyOf?: (row: Row) => string | number;
  /** The service leaves members out of a full first page: only a short later one is the end. */
  firstMayBeShort?: boolean;
  /** A load shows for at least so many milliseconds; by default only a pull does. */
  atLeast?: Partial<Record<RefreshState, number>>;
}

const underWay = new Set([
  RefreshState.HeaderRefreshing,
  RefreshState.FooterRefreshing,
  RefreshState.FirstLoad,
  RefreshState.PreLoad,
]);

/**
 * A list that comes page by page. The newest load wins: answers of an earlier one, or of the member who was signed
 * in before, are dropped. A failure keeps the rows and the position, so that trying again asks for the same page.
 */
export class PagedList<Row, Answer = { list: Row[]; total?: number }> {
  list: Row[] = [];
  refreshState = RefreshState.Idle;
  total: number | undefined = undefined;
  pos = 0;

  private newest = 0;
  /** Whose rows they are. */
  private member: string | undefined;
  private readonly limit: number;

  constructor(private readonly options: PagedListOptions<Row, Answer>) {
    this.limit = options.limit ?? 10;
    makeObservable<this, 'take'>(this, {
      list: observableRef,
      refreshState: observable,
      total: observable,
      take: action,
      update: action,
      insert: action,
      preview: action,
      remove: action,
      clear: action,
      setRefreshState: action,
    });
  }

  get isLoading(): boolean {
    return underWay.has(this.refreshState);
  }

  /** Never rejects: a failure is a state that the list shows. */
  async load(state: RefreshState = RefreshState.FirstLoad): Promise<void> {
    const member = memberId();
    if (member !== this.member) this.clear();
    this.member = member;
    const next = state === RefreshState.FooterRefreshing;
    if (next && this.isLoading) return;
    if (state === RefreshState.PreLoad && this.list.length) return;

    const load = ++this.newest;
    const isCurrent = () => load === this.newest && member === memberId();
    // A first page that failed is what the reload button asks for.
    const first = !next || this.pos === 0;
    const request = { pos: first ? 0 : this.pos, limit: this.limit, first, state };
    this.setRefreshState(state);
    const wait = this.options.atLeast?.[state] ?? (state === RefreshState.HeaderRefreshing ? 1000 : 0);
    try {
      const [answer] = await Promise.all([
        this.options.load(request),
        wait && new Promise((done) => setTimeout(done, wait)),
      ]);
      if (isCurrent()) this.take(answer, request);
    } catch {
      if (isCurrent()) this.setRefreshState(RefreshState.Failure);
    }
  }

  private take(answer: Answer, request: PageRequest): void {
    const { rows, onPage } = this.options;
    const { list = [], total } = answer as { list?: Row[]; total?: number };
    const page = rows ? rows(answer) : list;
    onPage?.(answer, request);
    this.list = this.once(request.first ? page : [...this.list, ...page]);
    this.total = total;
    // By the page's size, not by its rows: the service may leave some out of a page.
    this.pos = request.pos + this.limit;
    const short = page.length < this.limit && !(request.first && this.options.firstMayBeShort);
    const ended = total === undefined ? short : this.pos >= total;
    this.refreshState = ended ? RefreshState.NoMoreData : RefreshState.Idle;
  }

  private once(rows: Row[]): Row[] {
    const { keyOf } = this.options;
    if (!keyOf) return rows;
    const seen = new Set<string | number>();
    return rows.filter((row) => seen.size !== seen.add(keyOf(row)).size);
  }

  /** Rows kept from before, shown until the first page has come. */
  preview(rows: Row[]): void {
    if (!this.list.length && this.isLoading) this.list = rows;
  }

  setRefreshState(state: RefreshState): void {
    this.refreshState = state;
  }

  /** Puts changed copies in place of rows; an unchanged row stays the same object and isn't drawn again. */
  update(change: (row: Row) => Row): void {
    this.list = this.list.map(change);
  }

  /**
   * Later pages are asked for as before: most lists hold on to the time of their first page, and would leave a row
   * out. Where the new row moves them down, a row comes twice and is shown once.
   */
  insert(row: Row): void {
    this.setRows(this.once([row, ...this.list]));
  }

  /** The count goes along with what the member has added or taken away. */
  private setRows(list: Row[]): void {
    if (this.total !== undefined) this.total += list.length - this.list.length;
    this.list = list;
  }

  remove(matches: (row: Row) => boolean): void {
    const left = this.list.filter((row) => !matches(row));
    if (this.pos) this.pos = Math.max(0, this.pos - (this.list.length - left.length));
    this.setRows(left);
  }

  /** As at the start, and deaf to what is still on its way. Some first rows may stay, to be shown at once next time. */
  clear(keep = 0): void {
    this.newest += 1;
    this.list = this.list.slice(0, keep);
    this.pos = 0;
    this.total = undefined;
    this.refreshState = RefreshState.Idle;
  }
}

const memberId = () => createStores().selfStore?.userInfo?.id;
