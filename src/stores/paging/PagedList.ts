import { action, compareStructural, makeObservable, observable, observableRef } from 'mobx';
import type { Id } from '../../api/types';
import { ownId } from '../../core/session';
import { sleep } from '../../core/sleep';
import { reuseUnchanged } from '../../utils/reuseUnchanged';
import { sharedRun } from '../../utils/sharedRun';

/** What a paged list is doing. The numbers are shared by every store and screen that has one. */
export enum RefreshState {
  Idle = 0,
  /** The member has pulled the list down: the first page is loaded again. */
  HeaderRefreshing = 1,
  /** The next page is being loaded. */
  FooterRefreshing = 2,
  NoMoreData = 3,
  Failure = 4,
  /** The first page since the list opened is being loaded. */
  FirstLoad = 5,
  /** The first page is being loaded before the list is shown. Nothing is loaded if there are rows already. */
  PreLoad = 6,
}

export interface PageRequest<Subject = undefined> {
  pos: number;
  limit: number;
  /** Whether the page will replace the rows of the list. */
  first: boolean;
  state: RefreshState;
  /** The service's time of the first page, in ms. With it, newer rows don't shift the later pages. */
  since?: number;
  /** Says what rows to load, such as the id of the competition whose ranking is shown. See `loadFor`. */
  subject: Subject;
}

interface PagedListOptions<Row, Answer, Subject> {
  load: (request: PageRequest<Subject>) => Promise<Answer>;
  limit?: number;
  /** Returns the rows of a response; by default, its `list`. */
  rows?: (answer: Answer) => Row[];
  /** Called in the MobX action that shows a page's rows, to store what else the response holds. */
  onPage?: (answer: Answer, request: PageRequest<Subject>) => unknown;
  /** Rows with the same key are shown once, where they first stood. */
  keyOf?: (row: Row) => string | number;
  /** Whether the service may leave rows out of the first page: a short one then doesn't end the list. */
  firstMayBeShort?: boolean;
  /**
   * How many milliseconds each kind of loading shows its indicator at least, which would flicker otherwise. By
   * default, that is a second for a pull.
   */
  atLeast?: Partial<Record<RefreshState, number>>;
}

type Dated = { apiServerTime?: string | null };

/** How often a page is requested at most, if the list changes during each request. */
const mostTries = 3;

const underWay = new Set([
  RefreshState.HeaderRefreshing,
  RefreshState.FooterRefreshing,
  RefreshState.FirstLoad,
  RefreshState.PreLoad,
]);

/**
 * A list that is loaded page by page. The newest load wins: responses to an earlier load, to another
 * subject, or for the member who was signed in before are dropped. After a failure the rows stay, and the
 * next load requests the same page again.
 */
export class PagedList<
  Row,
  Answer = { list: Row[]; total?: number },
  Subject extends Id | null | undefined = undefined,
> {
  list: Row[] = [];
  refreshState = RefreshState.Idle;
  total: number | undefined = undefined;
  pos = 0;
  /** The response with the newest first page: its totals and whatever else it holds beside the rows. */
  head: Answer | undefined = undefined;

  /** Why the last load failed, while `refreshState` says that it did. */
  failure: unknown = undefined;
  /** What the latest call of `loadFor` asked for, such as the id of a competition whose ranking is shown. */
  subject = undefined as Subject;
  private newest = 0;
  private firstFailed = false;
  /** Counts how often all rows were replaced or removed. */
  private replaced = 0;
  /** Counts changes that the app makes to the rows. Responses to earlier requests may lack such a change. */
  private changes = 0;
  /** The id of the member who was signed in when the rows were loaded. */
  private member: string | undefined = undefined;
  private readonly limit: number;

  constructor(private readonly options: PagedListOptions<Row, Answer, Subject>) {
    this.limit = options.limit ?? 10;
    makeObservable<this, 'take' | 'takeTop' | 'setRows' | 'reset'>(this, {
      list: observableRef,
      refreshState: observable,
      total: observable,
      head: observableRef,
      take: action,
      takeTop: action,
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

  /** Loads the rows for a subject. Another subject than the last one empties the list at once. */
  loadFor(subject: Subject, state: RefreshState = RefreshState.FirstLoad): Promise<void> {
    if (String(subject) !== String(this.subject)) this.reset();
    this.subject = subject;
    return this.load(state);
  }

  /** Loads a page of the list. Never rejects: a failure is a state that the list shows. */
  async load(state: RefreshState = RefreshState.FirstLoad): Promise<void> {
    const member = ownId();
    if (member !== this.member) this.reset();
    this.member = member;
    const next = state === RefreshState.FooterRefreshing;
    if (next && this.isLoading) return;
    if (state === RefreshState.PreLoad && this.list.length) return;

    const load = ++this.newest;
    const isCurrent = () => load === this.newest && member === ownId();
    // After a failed first page, the reload button requests it again.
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
   * Requests a page, and again if the list was changed meanwhile: a first page would undo the change, and a
   * later one leave a row out. The last try is always used, so that a list that keeps changing loads, too.
   */
  private async fetch(state: RefreshState, first: boolean, isCurrent: () => boolean): Promise<void> {
    const { limit, subject } = this;
    const wait = this.options.atLeast?.[state] ?? (state === RefreshState.HeaderRefreshing ? 1000 : 0);
    const shownLongEnough = wait && sleep(wait);
    for (let tries = 1; isCurrent(); tries++) {
      const { changes } = this;
      const since = first ? undefined : timeOf(this.head);
      const request = { pos: first ? 0 : this.pos, limit, first, state, since, subject };
      const [answer] = await Promise.all([this.options.load(request), shownLongEnough]);
      const isFresh = first ? changes === this.changes : request.pos === this.pos;
      if (isCurrent() && (isFresh || tries === mostTries)) return this.take(answer, request);
    }
  }

  private take(answer: Answer, request: PageRequest<Subject>): void {
    const { total } = answer as { total?: number };
    const page = this.rowsOf(answer);
    if (request.first) this.head = answer;
    this.options.onPage?.(answer, request);
    const keyOf = (row: Row, at: number) => this.options.keyOf?.(row) ?? at;
    this.list = this.withoutRepeats(
      request.first ? reuseUnchanged(this.list, page, keyOf) : [...this.list, ...page],
    );
    this.total = total;
    // The position moves on by the size of a page, not by its rows: the service may leave some rows out.
    this.pos = request.pos + this.limit;
    this.firstFailed = false;
    if (request.first) this.replaced += 1;
    const short = page.length < this.limit && !(request.first && this.options.firstMayBeShort);
    const ended = total === undefined ? short : this.pos >= total;
    this.refreshState = ended ? RefreshState.NoMoreData : RefreshState.Idle;
  }

  private rowsOf(answer: Answer): Row[] {
    return this.options.rows?.(answer) ?? (answer as { list?: Row[] }).list ?? [];
  }

  /**
   * Called when rows may have come, changed or gone at the service. Loads the top of the list again, down to
   * the first known row; what lies below stays, so that a member who has scrolled down stays there. Resolves
   * to whether that worked.
   */
  readonly catchUp = sharedRun(async (): Promise<boolean> => {
    this.changes += 1; // a first page that is on its way may lack what is new
    if (!this.head) return true;
    const { replaced, limit, subject, list } = this;
    const known = this.byKey(list);
    const pages: [Answer, PageRequest<Subject>][] = [];
    const top: Row[] = [];
    let page: Row[];
    do {
      const request = { pos: top.length, limit, first: !top.length, state: RefreshState.Idle, subject };
      const answer = await this.options.load(request).catch(() => undefined);
      if (replaced !== this.replaced) return true; // the list was reloaded or emptied meanwhile
      if (!answer) return false;
      pages.push([answer, request]);
      page = this.rowsOf(answer);
      top.push(...page);
    } while (page.length === limit && ![...this.byKey(page).keys()].some((key) => known.has(key)));
    const isWhole = page.length < limit && (!this.options.firstMayBeShort || this.pos <= limit);
    this.takeTop(pages[0][0], top, known, isWhole);
    for (const loaded of pages) this.options.onPage?.(...loaded);
    return true;
  });

  /**
   * Puts `top` in place of the rows that it covers. Those that the app has added, changed or removed since
   * they were `known` stay as they are.
   */
  private takeTop(head: Answer, top: Row[], known: Map<unknown, Row>, isWhole: boolean): void {
    const now = this.byKey(this.list);
    const keys = [...now.keys()];
    const loaded = this.byKey(top);
    const firstKnown = keys.findIndex((key) => known.has(key));
    const added = this.list.slice(0, firstKnown < 0 ? undefined : firstKnown);
    const fresh = [...loaded].flatMap(([key, row]) => {
      const before = known.get(key);
      const current = now.get(key);
      if (!before || !current) return before ? [] : [row];
      return [current === before && !compareStructural(row, before) ? row : current];
    });
    const last = keys.findLastIndex((key) => loaded.has(key));
    const below = isWhole || last < 0 ? [] : this.list.slice(last + 1);
    const rows = this.withoutRepeats([...added.filter((_, at) => !loaded.has(keys[at])), ...fresh, ...below]);
    this.pos = Math.max(isWhole ? this.limit : 0, this.pos + rows.length - this.list.length);
    this.setRows(rows);
    this.head = head;
    this.total = (head as { total?: number }).total;
    if (isWhole && !this.isLoading) this.refreshState = RefreshState.NoMoreData;
  }

  /** The rows by their keys. Rows without a key are known by their content, and equal ones by their number. */
  private byKey(rows: Row[]): Map<string | number, Row> {
    const { keyOf } = this.options;
    const found = new Map<string | number, Row>();
    for (const row of rows) {
      let key = keyOf ? keyOf(row) : JSON.stringify(row);
      while (!keyOf && found.has(key)) key += '+';
      if (!found.has(key)) found.set(key, row);
    }
    return found;
  }

  /** Keeps only the first of several rows with the same key. */
  private withoutRepeats(rows: Row[]): Row[] {
    return this.options.keyOf ? [...this.byKey(rows).values()] : rows;
  }

  /** Shows stored rows until the first page has loaded. */
  preview(rows: Row[]): void {
    if (this.list.length || !this.isLoading) return;
    this.list = rows;
    this.member = ownId();
  }

  setRefreshState(state: RefreshState): void {
    this.refreshState = state;
  }

  /**
   * Replaces rows with changed copies; an unchanged row stays the same object and isn't rendered again. This
   * counts as a change even if no row differs: a first page that is under way may hold the row as it was.
   */
  update(change: (row: Row) => Row): void {
    this.changes += 1;
    const list = this.list.map(change);
    if (list.some((row, index) => row !== this.list[index])) this.setRows(list);
  }

  /** Changes the response in `head`, such as a total in it. */
  changeHead(change: (head: Answer) => Answer): void {
    if (!this.head) return;
    this.changes += 1;
    this.head = change(this.head);
  }

  /**
   * Adds a row at the top. `pos` stays: most later pages are counted from the time of the first one, so a
   * higher `pos` would leave a row out. Where the new row does shift them, a row comes twice, but shows once.
   */
  insert(row: Row): void {
    this.setRows(this.withoutRepeats([row, ...this.list]));
  }

  /** Replaces the rows, and changes `total` by as many as were added or removed. */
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

  /** Empties the list after the member has deleted all rows at the service. */
  removeAll(): void {
    this.reset();
    this.refreshState = RefreshState.NoMoreData;
  }

  /** Resets the list and drops responses under way. The first `keep` rows stay for the next opening. */
  clear(keep = 0): void {
    this.reset(keep);
    this.subject = undefined as Subject;
    if (!keep) this.member = undefined;
  }

  private reset(keep = 0): void {
    this.newest += 1;
    this.replaced += 1;
    this.list = this.list.slice(0, keep);
    this.pos = 0;
    this.total = undefined;
    this.head = undefined;
    this.firstFailed = false;
    this.refreshState = RefreshState.Idle;
  }
}

const timeOf = (answer: unknown) => Number((answer as Dated | undefined)?.apiServerTime) || undefined;
