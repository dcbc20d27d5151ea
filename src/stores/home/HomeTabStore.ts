import { reaction } from 'mobx';
import { girlApi } from '../../api/girlApi';
import { isYes } from '../../core/enums';
import { kept } from '../../core/kept';
import { observed } from '../../core/observed';
import { createStores } from '../../core/registry';
import { permissions } from '../../platform/permissions';
import { getGeoLocation } from '../../services/place/geoLocation';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { withTimeout } from '../../utils/withTimeout';
import { RefreshState } from '../paging/PagedList';
import { Feed } from './Feed';

export type FeedTab = 'tab1' | 'tab2' | 'tab3';
export const feedTabs = ['tab1', 'tab2', 'tab3'] as const;

/** The service's own numbers for who is near, who was here lately and who is new. */
const types: Record<FeedTab, number> = { tab1: 3, tab2: 1, tab3: 2 };

/** How long the members nearby wait for the phone to find its place. */
const placeLimit = 1000;

/** What stands in the device's store for "women and men". */
const everybody = '2';

const ignore = () => {};

const isWoman = () => createStores().selfStore.isWoman();
/** A man's choice and a woman's have places of their own. */
const wanted = () => (isWoman() ? kept.womanLooksFor() : kept.manLooksFor());

/** Whom the member wants to see, as this phone remembers it; before any choice, the other gender. */
async function rememberedGender(): Promise<string | null> {
  const stored = await wanted().get();
  if (stored === everybody) return null;
  return stored ?? (isWoman() ? '1' : '0');
}

/** The Home tab: three feeds of cards, and the page of the member whose card is in view. */
export class HomeTabStore {
  /** "1" men, "0" women, otherwise both. */
  gender: string | null = null;
  currentTab: FeedTab = 'tab1';
  /** Somebody has joined whom the member hasn't seen in the feed of new members. */
  newFlag = false;
  /** 0 shows the feed, 1 the page of the member in focus; the tab bar hides meanwhile. */
  outIndex: 0 | 1 = 0;
  /** Whose page that is. */
  userID: string | undefined = undefined;
  /** The download of an update, in bytes. */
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

  /** The Home tab has appeared: whoever used it before has left nothing behind. */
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
    this.result[tab].paged.ask(this.gender, state);

  /** Whom to show from now on; the empty text means everybody. */
  async chooseGender(gender: '0' | '1' | ''): Promise<void> {
    this.setGender(gender);
    for (const tab of feedTabs) {
      this.getHometabList(tab, RefreshState.HeaderRefreshing);
      this.result[tab].view?.scrollToTop();
    }
    if (createStores().selfStore.userInfo) await wanted().note(gender || everybody);
  }

  /** The feed is what the member sees. Its cards hear of that alone, and not of every page that opens elsewhere. */
  get isFeedSeen(): boolean {
    const { route, appState } = createStores().appStore;
    return this.outIndex === 0 && route?.current === 'Home' && appState !== 'background';
  }

  /** One film plays at a time: that of the card in view. */
  isPlaying(tab: FeedTab, userId: string): boolean {
    return this.isFeedSeen && tab === this.currentTab && this.result[tab].userId === userId;
  }

  /** Once a run. Whoever is still being asked whether the app may know isn't kept waiting for cards. */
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
    await Promise.all([kept.hasNewMembers().note(newFlag), kept.newMembersSince().note(since)]);
  }

  /** Has somebody joined since the member last looked? */
  async getHasNewGirl(): Promise<void> {
    if (await kept.hasNewMembers().get()) return this.set({ newFlag: true });
    const since = (await kept.newMembersSince().get()) ?? TimeUtils.now();
    const answer = await girlApi.hasNewGirl(since, await rememberedGender()).catch(() => undefined);
    if (answer) await this.keepNewFlag(isYes(answer.flag_new), Number(answer.apiServerTime ?? since));
  }

  /** The member has looked at the new ones. */
  clearNewFlag = (): Promise<void> => this.keepNewFlag(false, TimeUtils.now());
}
