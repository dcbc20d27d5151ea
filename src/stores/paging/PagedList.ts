import { action, makeObservable, observable, observableRef } from 'mobx';
import type { Id } from '../../api/types';
import { createStores } from '../../core/registry';
import { sleep } from '../../core/sleep';
import { reuseUnchanged } from '../../utils/reuseUnchanged';
import { sharedRun } from '../../utils/sharedRun';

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

export interface PageRequest<Question = undefined> {
  pos: number;
  limit: number;
  /** The page will replace the list. */
  first: boolean;
  state: RefreshState;
  /** With later pages, the service's time of the first one, in milliseconds: rows that are new since then move none. */
  since?: number;
  /** Whose rows, or which: what `ask` was given. */
  question: Question;
}

export interface PagedListOptions<Row, Answer, Question> {
  load: (request: PageRequest<Question>) => Promise<Answer>;
  limit?: number;
  /** Where the rows stand in an answer; without it, in `list`. */
  rows?: (answer: Answer) => Row[];
  /** Takes what else came with a page, in the same moment as its rows. */
  onPage?: (answer: Answer, request: PageRequest<Question>) => unknown;
  /** Rows with the same key are shown once, where they first stood. */
  keyOf?: (row: Row) => string | number;
  /** The service leaves members out of a full first page: only a short later one is the end. */
  firstMayBeShort?: boolean;
  /** A load shows for at least so many milliseconds; by default only a pull does. */
  atLeast?: Partial<Record<RefreshState, number>>;
}

type Dated = { apiServerTime?: string | null };

const mostTries = 3;

const underWay = new Set([
  RefreshState.HeaderRefreshing,
  RefreshState.FooterRefreshing,
  RefreshState.FirstLoad,
  RefreshState.PreLoad,
]);

/**
 * A list that comes page by page, and knows what it was asked. The newest load wins: answers of an earlier one, to
 * another question, or for the member who was signed in before, are dropped. A failure keeps the rows and what was
 * asked for, so that trying again asks for the same page.
 */
export class PagedList<
  Row,
  Answer = { list: Row[]; total?: number },
  Question extends Id | null | undefined = undefined,
> {
  list: Row[] = [];
  refreshState = RefreshState.Idle;
  total: number | undefined = undefined;
  pos = 0;
  /** The newest first page as it came: its totals and whatever else stands beside the rows. */
  head: Answer | undefined = undefined;

  /** Why the last load failed, while `refreshState` says that it did. */
  failure: unknown = undefined;
  /** What `ask` was given last. */
  question = undefined as Question;
  private newest = 0;
  private firstFailed = false;
  /** Counts what was changed here, and not by an answer. */
  private changes = 0;
  /** Whose rows they are. */
  private member: string | undefined = undefined;
  private readonly limit: number;

  constructor(private readonly options: PagedListOptions<Row, Answer, Question>) {
    this.limit = options.limit ?? 10;
    makeObservable<this, 'take' | 'setRows' | 'reset'>(this, {
      list: observableRef,
      refreshState: observable,
      total: observable,
      head: observableRef,
      take: action,
      setRows: action,
      update: action,
      insert: action,
      preview: action,
      remove: action,
      removeAll: action,
      changeHead: action,
      reset: action,
      setRefreshState: action,
    });
  }

  get isLoading(): boolean {
    return underWay.has(this.refreshState);
  }

  /** Another question than the last one empties the list at once. */
  ask(question: Question, state: RefreshState = RefreshState.FirstLoad): Promise<void> {
    if (String(question) !== String(this.question)) this.reset();
    this.question = question;
    return this.load(state);
  }

  /** Never rejects: a failure is a state that the list shows. */
  async load(state: RefreshState = RefreshState.FirstLoad): Promise<void> {
    const member = memberId();
    if (member !== this.member) this.reset();
    this.member = member;
    const next = state === RefreshState.FooterRefreshing;
    if (next && this.isLoading) return;
    if (state === RefreshState.PreLoad && this.list.length) return;

    const load = ++this.newest;
    const isCurrent = () => load === this.newest && member === memberId();
    // What failed is what the reload button asks for.
    const first = !next || this.pos === 0 || this.firstFailed;
    this.setRefreshState(state);
    try {
      await this.fetch(state, first, isCurrent);
    } catch (failure) {
      if (!isCurrent()) return;
      this.failure = failure;
      this.firstFailed = first;
      this.setRefreshState(RefreshState.Failure);
    }
  }

  /**
   * Asked before a change, a first page would undo it, and a later one leave a row out: it is asked for again. A list
   * that never rests still comes.
   */
  private async fetch(state: RefreshState, first: boolean, isCurrent: () => boolean): Promise<void> {
    const { limit, question } = this;
    const wait = this.options.atLeast?.[state] ?? (state === RefreshState.HeaderRefreshing ? 1000 : 0);
    const seen = wait && sleep(wait);
    for (let tries = 1; isCurrent(); tries++) {
      const { changes } = this;
      const since = first ? undefined : timeOf(this.head);
      const request = { pos: first ? 0 : this.pos, limit, first, state, since, question };
      const [answer] = await Promise.all([this.options.load(request), seen]);
      const isFresh = first ? changes === this.changes : request.pos === this.pos;
      if (isCurrent() && (isFresh || tries === mostTries)) return this.take(answer, request);
    }
  }

  private take(answer: Answer, request: PageRequest<Question>): void {
    const { total } = answer as { total?: number };
    const page = this.rowsOf(answer);
    if (request.first) this.head = answer;
    this.options.onPage?.(answer, request);
    const keyOf = (row: Row, at: number) => this.options.keyOf?.(row) ?? at;
    this.list = this.once(request.first ? reuseUnchanged(this.list, page, keyOf) : [...this.list, ...page]);
    this.total = total;
    // By the page's size, not by its rows: the service may leave some out of a page.
    this.pos = request.pos + this.limit;
    this.firstFailed = false;
    const short = page.length < this.limit && !(request.first && this.options.firstMayBeShort);
    const ended = total === undefined ? short : this.pos >= total;
    this.refreshState = ended ? RefreshState.NoMoreData : RefreshState.Idle;
  }

  private rowsOf(answer: Answer): Row[] {
    return this.options.rows?.(answer) ?? (answer as { list?: Row[] }).list ?? [];
  }

  /**
   * The service has told of new rows: however many have come, they join the others at the top, and whoever has scrolled
   * stays where she is. What can't be had now comes with the next ones, or with a pull.
   */
  readonly catchUp = sharedRun(async () => {
    this.changes += 1; // a first page that is on its way may lack them
    const { head, limit, question } = this;
    if (!head) return;
    const { keyOf, load, onPage } = this.options;
    const known = new Set(this.list.map((row) => keyOf!(row)));
    const isNew = (row: Row) => !known.has(keyOf!(row));
    const news: Row[] = [];
    const pages: [Answer, PageRequest<Question>][] = [];
    let page: Row[];
    do {
      const request = { pos: news.length, limit, first: !news.length, state: RefreshState.Idle, question };
      const answer = await load(request).catch(() => undefined);
      if (!answer || head !== this.head) return; // read anew meanwhile, or emptied
      pages.push([answer, request]);
      page = this.rowsOf(answer);
      news.push(...page.filter(isNew));
    } while (page.length === limit && page.every(isNew));
    this.setRows(this.once([...news, ...this.list]));
    for (const taken of pages) onPage?.(...taken);
  });

  private once(rows: Row[]): Row[] {
    const { keyOf } = this.options;
    if (!keyOf) return rows;
    const seen = new Set<string | number>();
    return rows.filter((row) => seen.size !== seen.add(keyOf(row)).size);
  }

  /** Rows kept from before, shown until the first page has come. */
  preview(rows: Row[]): void {
    if (this.list.length || !this.isLoading) return;
    this.list = rows;
    this.member = memberId();
  }

  setRefreshState(state: RefreshState): void {
    this.refreshState = state;
  }

  /**
   * Puts changed copies in place of rows; an unchanged row stays the same object and isn't drawn again. It counts even
   * if no row is changed: a first page on its way may hold that row as it was.
   */
  update(change: (row: Row) => Row): void {
    this.changes += 1;
    const list = this.list.map(change);
    if (list.some((row, index) => row !== this.list[index])) this.setRows(list);
  }

  /** Changes what stands beside the rows, as `update` does with them. */
  changeHead(change: (head: Answer) => Answer): void {
    if (!this.head) return;
    this.changes += 1;
    this.head = change(this.head);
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
    this.changes += 1;
    if (this.total !== undefined) this.total += list.length - this.list.length;
    this.list = list;
  }

  remove(matches: (row: Row) => boolean): void {
    const left = this.list.filter((row) => !matches(row));
    if (this.pos) this.pos = Math.max(0, this.pos - (this.list.length - left.length));
    const isEmptied = !left.length && this.list.length > 0;
    this.setRows(left);
    if (isEmptied && this.refreshState === RefreshState.Idle) this.load(RefreshState.FooterRefreshing);
  }

  /** The member has thrown everything away, at the service too. */
  removeAll(): void {
    this.reset();
    this.refreshState = RefreshState.NoMoreData;
  }

  /** As at the start, and deaf to what is still on its way. Some first rows may stay, to be shown at once next time. */
  clear(keep = 0): void {
    this.reset(keep);
    this.question = undefined as Question;
    if (!keep) this.member = undefined;
  }

  private reset(keep = 0): void {
    this.newest += 1;
    this.list = this.list.slice(0, keep);
    this.pos = 0;
    this.total = undefined;
    this.head = undefined;
    this.firstFailed = false;
    this.refreshState = RefreshState.Idle;
  }
}

const timeOf = (answer: unknown) => Number((answer as Dated | undefined)?.apiServerTime) || undefined;
const memberId = () => createStores().selfStore?.userInfo?.id;
