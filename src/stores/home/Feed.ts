import { girlApi, type StrangerInfo } from '../../api/girlApi';
import { observed } from '../../core/observed';
import { PagedList, type PageRequest, RefreshState } from '../paging/PagedList';

const limit = 10;

interface Page {
  list: StrangerInfo[];
  apiServerTime: string | null;
}

/** One of the three lists of members' cards, and which card the member looks at. */
export class Feed {
  /** The member whose card is in view. */
  userId: string | null = null;
  /** Whether films start by themselves. In the feed of members nearby, the one on the first card doesn't. */
  autoPlay: boolean;
  /** The component that shows this feed, while it is mounted. */
  view: { scrollToTop(): void } | null = null;

  /** The members' cards. The list's subject is their gender; `null` and the empty text mean everybody. */
  readonly paged: PagedList<StrangerInfo, Page, string | null>;

  constructor(
    private readonly type: number,
    private readonly autoPlayAtFirst = true,
  ) {
    this.autoPlay = autoPlayAtFirst;
    this.paged = new PagedList<StrangerInfo, Page, string | null>({
      limit,
      firstMayBeShort: true,
      keyOf: (card) => card.user_id,
      load: (request) => this.getPage(request),
      onPage: ({ list }, { first, state }) => {
        if (!first) return;
        const stays = state === RefreshState.FirstLoad && list.some((card) => card.user_id === this.userId);
        if (!stays) this.lookAtFirst(list);
      },
    });
    observed(this, 'focus', 'lookAtFirst', 'clear');
  }

  /** The place in the feed of the card that is in view. */
  get index(): number {
    return Math.max(
      0,
      this.paged.list.findIndex((card) => card.user_id === this.userId),
    );
  }

  focus(userId: string): void {
    if (userId === this.userId) return;
    this.userId = userId;
    this.autoPlay = true;
  }

  /** Shows the cards stored last time, waits for `ready`, then loads the feed. */
  async open(gender: string | null, ready?: Promise<unknown>): Promise<void> {
    this.paged.subject = gender;
    this.paged.setRefreshState(RefreshState.FirstLoad);
    const stored = await girlApi.getStoredGirls(this.type, limit, gender);
    if (stored?.list?.length && this.paged.subject === gender) {
      this.paged.preview(stored.list);
      this.lookAtFirst(this.paged.list);
    }
    await ready;
    await this.paged.load(RefreshState.FirstLoad);
  }

  clear(): void {
    this.paged.clear();
    this.userId = null;
    this.autoPlay = this.autoPlayAtFirst;
  }

  private async getPage({ pos, since, state, subject }: PageRequest<string | null>): Promise<Page> {
    const page = await girlApi.getGirls(this.type, pos, limit, since, subject);
    return state === RefreshState.FirstLoad ? { ...page, list: this.withSeenCardsFirst(page.list) } : page;
  }

  /** Keeps the cards that the member has seen meanwhile at the top, so that the card in view doesn't move. */
  private withSeenCardsFirst(fresh: StrangerInfo[]): StrangerInfo[] {
    if (!this.paged.list.length) return fresh;
    const byId = new Map(fresh.map((card) => [card.user_id, card]));
    const seen = this.paged.list.slice(0, this.index + 1).map((card) => byId.get(card.user_id) ?? card);
    return [...seen, ...fresh]; // a member in both is shown only once, because the list drops repeated keys
  }

  private lookAtFirst(list: StrangerInfo[]): void {
    this.userId = list[0]?.user_id ?? null;
  }
}
