import { reaction } from 'mobx';
import { girlApi } from '../../api/girlApi';
import { isYes } from '../../core/enums';
import { observed } from '../../core/observed';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { withTimeout } from '../../core/withTimeout';
import { permissions } from '../../platform/permissions';
import { getGeoLocation } from '../../services/place/geoLocation';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { RefreshState } from '../paging/PagedList';
import { Feed } from './Feed';

export type FeedTab = 'tab1' | 'tab2' | 'tab3';
export const feedTabs = ['tab1', 'tab2', 'tab3'] as const;

/** The service's numbers for the feeds: members nearby, recently online, and new. */
const types: Record<FeedTab, number> = { tab1: 3, tab2: 1, tab3: 2 };

/** How long the feed of members nearby waits for the phone's location, in milliseconds. */
const placeLimit = 1000;

/** The stored value for "women and men". */
const everybody = '2';

const ignore = () => {};

const isWoman = () => createStores().selfStore.isWoman();
/** Men and women have different keys for the gender that they want to see. */
const storedGender = () => (isWoman() ? persisted.womanLooksFor() : persisted.manLooksFor());

/** The gender that the member chose to see on this phone; before any choice, the other gender. */
async function rememberedGender(): Promise<string | null> {
  const stored = await storedGender().get();
  if (stored === everybody) return null;
  return stored ?? (isWoman() ? '1' : '0');
}

/** The Home tab: three feeds of cards, and the page of the member whose card is in view. */
export class HomeTabStore {
  /** Whom the feeds show: "1" men, "0" women, otherwise both. */
  gender: string | null = null;
  currentTab: FeedTab = 'tab1';
  /** Whether members have joined since the member last opened the feed of new members. */
  newFlag = false;
  /** What the Home tab shows: 0 the feed, 1 the page of the member in view, without the tab bar. */
  outIndex: 0 | 1 = 0;
  /** The id of the member whose page lies beside the feed. */
  userID: string | undefined = undefined;
  /** How much of an update of the app has been downloaded, in bytes. */
  hotTip: { current: number; total: number } | undefined = undefined;

  readonly result = Object.fromEntries(
    feedTabs.map((tab) => [tab, new Feed(types[tab], tab !== 'tab1')]),
  ) as Record<FeedTab, Feed>;

  private isPlaceAsked = false;

  constructor() {
    observed(this, 'set');
    reaction(
      () => this.result[this.currentTab].userId,
      (userId) => {
        if (userId) this.setUserID(userId);
      },
    );
  }

  private set(fields: Partial<HomeTabStore>): void {
    Object.assign(this, fields);
  }

  setGender = (gender: string | null) => this.set({ gender });
  setOutIndex = (index: 0 | 1) => this.set({ outIndex: index });
  setUserID = (id: string) => this.set({ userID: id });
  setHotTip = (progress: { current: number; total: number }) => this.set({ hotTip: progress });

  // ── Feeds ─────────────────────────────────────────────────────────────────────────────────────────────────

  /** Called when the Home tab is mounted. Empties the feeds and loads them again. */
  async open(): Promise<void> {
    for (const tab of feedTabs) this.result[tab].clear();
    const gender = await rememberedGender();
    this.setGender(gender);

    const place = this.checkGetGeoLocation();
    await Promise.all(
      feedTabs.map((tab) => this.result[tab].open(gender, tab === 'tab1' ? place : undefined)),
    );
  }

  setCurrentTab = (tab: FeedTab) => this.set({ currentTab: tab });

  getHometabList = (tab: FeedTab, state: RefreshState): Promise<void> =>
    this.result[tab].paged.loadFor(this.gender, state);

  /** Sets the gender that the feeds show; the empty text means everybody. */
  async chooseGender(gender: '0' | '1' | ''): Promise<void> {
    this.setGender(gender);
    for (const tab of feedTabs) {
      this.getHometabList(tab, RefreshState.HeaderRefreshing);
      this.result[tab].view?.scrollToTop();
    }
    if (createStores().selfStore.userInfo) await storedGender().trySet(gender || everybody);
  }

  /** Whether the feeds are on screen. Cards observe this, not the route, which changes more often. */
  get isFeedSeen(): boolean {
    const { route, appState } = createStores().appStore;
    return this.outIndex === 0 && route?.current === 'Home' && appState !== 'background';
  }

  /** One film plays at a time: that of the card in view. */
  isPlaying(tab: FeedTab, userId: string): boolean {
    return this.isFeedSeen && tab === this.currentTab && this.result[tab].userId === userId;
  }

  /**
   * Reads the phone's location, once until the app ends. Waits for it only if the member has already allowed
   * it, never for the system's permission dialog.
   */
  private async checkGetGeoLocation(): Promise<void> {
    if (this.isPlaceAsked) return;
    this.isPlaceAsked = true;
    const isAllowed = (await permissions.check('location').catch(() => undefined)) === 'granted';
    const found = getGeoLocation(({ user_info }) => createStores().selfStore.updateUserInfo(user_info));
    found.catch(ignore);
    if (isAllowed) await withTimeout(placeLimit, found).catch(ignore);
  }

  // ── New members ───────────────────────────────────────────────────────────────────────────────────────────

  private async keepNewFlag(newFlag: boolean, since: number): Promise<void> {
    this.set({ newFlag });
    await Promise.all([persisted.hasNewMembers().trySet(newFlag), persisted.newMembersSince().trySet(since)]);
  }

  /** Loads whether members have joined since the member last opened the feed of new members. */
  async getHasNewGirl(): Promise<void> {
    if (await persisted.hasNewMembers().get()) return this.set({ newFlag: true });
    const since = (await persisted.newMembersSince().get()) ?? TimeUtils.now();
    const answer = await girlApi.hasNewGirl(since, await rememberedGender()).catch(() => undefined);
    if (answer) await this.keepNewFlag(isYes(answer.flag_new), Number(answer.apiServerTime ?? since));
  }

  /** Called when the member has opened the feed of new members. */
  clearNewFlag = (): Promise<void> => this.keepNewFlag(false, TimeUtils.now());
}
