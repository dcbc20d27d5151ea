import { compareStructural, reaction, runInAction } from 'mobx';
import { inSameLogin } from '../../api/sameLogin';
import { config } from '../../core/config';
import { observed } from '../../core/observed';
import { type Persisted, persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { ownId } from '../../core/session';
import { type Announced, initMainBubble, type MainBubble } from '../../models/badges';
import { sharedRun } from '../../utils/sharedRun';

type Group = keyof MainBubble;

/** The badges without the ids of counted events, for which no tab needs to be rendered again. */
const visible = (tree?: MainBubble) => tree && { ...tree, counted: null };
const looksTheSame = (one?: MainBubble, other?: MainBubble) =>
  compareStructural(visible(one), visible(other));

/** How many counted events are remembered. A batch after an absence has hundreds, and may come again. */
const mostRemembered = 500;

function storeAnnounced(place: Persisted<Announced, undefined>, item: Announced | false | undefined): void {
  (item ? place.set(item) : place.remove()).catch(() => {});
}

/** The badges of the main tabs. Screens read `showMainBubble`, which follows `mainBubble` after a delay. */
export class BubbleStore {
  mainBubble: MainBubble | undefined = undefined;
  showMainBubble: MainBubble | undefined = undefined;
  /** The number of messages from support that came while nobody was signed in. */
  deviceHyphennateBubble: number | undefined = undefined;
  introuceReward: { is_introduce: number; num: number } | undefined = undefined;
  isClickInvitePrize = 0;
  isClickSetInfo = 0;
  /** Stores the badges. After an absence, thousands of events may come at once: they share a few writes. */
  private readonly storeBadges = sharedRun(async () => {
    if (this.mainBubble && ownId()) await persisted.badges().trySet(this.mainBubble);
  });

  constructor() {
    observed(this, 'set');
    this.installReactions();
  }

  private set(fields: Partial<BubbleStore>): void {
    Object.assign(this, fields);
  }

  /** Changes a group of badges. Does nothing until they are loaded: it would overwrite the stored counts. */
  private change<Name extends Group>(
    name: Name,
    how: (group: MainBubble[Name]) => Partial<MainBubble[Name]>,
  ): void {
    const tree = this.mainBubble;
    if (tree) this.set({ mainBubble: { ...tree, [name]: { ...tree[name], ...how(tree[name]) } } });
  }

  /**
   * Counts an event once, however often it comes: the service repeats an event that the app couldn't confirm
   * before it ended. The count and the event's id are stored together; this resolves when they are.
   */
  async countOnce(event: string | number | undefined, count: () => void): Promise<void> {
    const id = String(event);
    if (!this.mainBubble?.counted.events.includes(id))
      runInAction(() => {
        count();
        if (event)
          this.change('counted', ({ events }) => ({ events: [...events, id].slice(-mostRemembered) }));
      });
    await this.storeBadges();
  }

  private installReactions(): void {
    const { appStore, privateChatHistoryStore, clubChatStore } = createStores();

    reaction(
      () => this.mainBubble,
      (showMainBubble) => this.set({ showMainBubble }),
      { delay: config.renderDelay, equals: looksTheSame },
    );
    reaction(
      () => this.mainBubble,
      () => void this.storeBadges(),
    );
    // The next two reactions also run when the badges are loaded: a stored dot may stand for messages that
    // have been read.
    reaction(
      () =>
        this.mainBubble &&
        privateChatHistoryStore.privateChatHistoryList.some(({ unReadNum }) => unReadNum > 0),
      (chatBubble = false) => this.change('chat', () => ({ chatBubble })),
    );
    reaction(
      () => this.mainBubble && clubChatStore.sumUnReadNum > 0,
      (clubChatBubble = false) => this.change('club', () => ({ clubChatBubble })),
    );

    const seenOn: Record<string, () => void> = {
      ClubSearchScreen: () => this.setNewClubBubble(false),
      ClubmessageScreen: () => this.clearMessageCenterNum(),
      InvitePrize: () => this.clearGiveVipCardNum(),
      LifestyleMainScreen: () => this.setLifestyleFlag(false),
    };
    reaction(
      () => appStore.route?.current,
      (route) => seenOn[route ?? '']?.(),
    );
  }

  isInit = () => this.showMainBubble !== undefined;

  async loadMainBubble(): Promise<MainBubble> {
    const [tree, isClickInvitePrize, isClickSetInfo] = await inSameLogin(() =>
      Promise.all([
        persisted.badges().get(),
        persisted.hasSeenInvitations().get(),
        persisted.hasSeenSettings().get(),
      ]),
    );
    const groups = Object.entries(initMainBubble).map(([name, empty]) => [
      name,
      { ...empty, ...tree?.[name as Group] },
    ]);
    const mainBubble = Object.fromEntries(groups) as MainBubble;
    this.set({ mainBubble, showMainBubble: mainBubble, isClickInvitePrize, isClickSetInfo });
    return mainBubble;
  }

  async clearMainBubble(): Promise<void> {
    this.set({ mainBubble: initMainBubble });
    await Promise.all([persisted.badges().remove(), persisted.hasSeenInvitations().remove()]);
  }

  // ── Messages ──────────────────────────────────────────────────────────────────────────────────────────────

  addFriendRequestNum = (n: number) =>
    this.change('chat', ({ friendRequestNum }) => ({ friendRequestNum: friendRequestNum + n }));
  clearFriendRequestNum = () => this.change('chat', () => ({ friendRequestNum: 0 }));

  // ── Clubs ─────────────────────────────────────────────────────────────────────────────────────────────────

  /** Counts requests to join a club. A person who got no response may repeat a request: it counts once. */
  addMessageCenterNum(n: number, request?: string | number): void {
    if (createStores().appStore.route?.current === 'ClubmessageScreen') return;
    const ids = request ? [String(request)] : [];
    this.change('club', ({ messageCenterNum, requests }) =>
      ids.some((id) => requests.includes(id))
        ? {}
        : { messageCenterNum: messageCenterNum + n, requests: [...requests, ...ids] },
    );
  }
  clearMessageCenterNum = () => this.change('club', () => ({ messageCenterNum: 0, requests: [] }));

  async notifyNewClubChange(club: Announced | undefined, older: boolean): Promise<void> {
    if (!ownId() || !club) return;
    const announced = await persisted.newClub().get();
    if (announced) {
      if (Number(club.created_at) < Number(announced.created_at)) this.setNewClubBubble(false);
    } else if (!older && String(club.user_id) !== ownId()) this.setNewClubBubble(true, club);
  }

  setNewClubBubble(flag: boolean, club?: Announced): void {
    if (!this.mainBubble || this.mainBubble.club.newClubBubble === flag) return;
    storeAnnounced(persisted.newClub(), flag && club);
    this.change('club', () => ({ newClubBubble: flag }));
  }

  // ── Discover ──────────────────────────────────────────────────────────────────────────────────────────────

  addMyWorldWallMsgNum = (avatar: string, n: number) =>
    this.change('discover', ({ myWorldWallMsgNum }) => ({
      myWorldWallMsgNum: myWorldWallMsgNum + n,
      myWorldWallLastMsgAvatar: avatar,
    }));
  clearMyWorldWallMsgNum = () =>
    this.change('discover', () => ({ myWorldWallMsgNum: 0, myWorldWallLastMsgAvatar: null }));
  replaceLastWorldWallAvatarAndUserId(userId: string, avatar: string): void {
    if (userId !== ownId())
      this.change('discover', () => ({ lastWorldWallUserId: userId, lastWorldWallAvatar: avatar }));
  }
  clearLastWorldWallAvatarAndUserId = () =>
    this.change('discover', () => ({ lastWorldWallUserId: null, lastWorldWallAvatar: null }));
  handleTaskHallShowNew = (flag: boolean) => this.change('discover', () => ({ taskHallShowNew: flag }));
  setNewPartyNum = (added: number, removed: number) =>
    this.change('discover', ({ partyTab1Num }) => ({
      partyTab1Num: Math.max(0, partyTab1Num - removed) + added,
    }));
  clearNewPartyNum = () => this.change('discover', () => ({ partyTab1Num: 0 }));

  async notifyLifestyleChange(item: Announced | undefined, older: boolean): Promise<void> {
    if (!ownId() || !item) return;
    const announced = await persisted.newLifestyle().get();
    if (announced) {
      if (Number(item.created_at) < Number(announced.created_at)) this.setLifestyleFlag(false);
    } else if (!older) this.setLifestyleFlag(true, item);
  }

  setLifestyleFlag(flag: boolean, item?: Announced): void {
    if (!this.mainBubble || this.mainBubble.discover.lifestyle === flag) return;
    storeAnnounced(persisted.newLifestyle(), flag && item);
    this.change('discover', () => ({ lifestyle: flag }));
  }

  // ── Profile ───────────────────────────────────────────────────────────────────────────────────────────────

  addHyphenateNum = (n: number) =>
    this.change('profile', ({ hyphenateNum }) => ({ hyphenateNum: hyphenateNum + n }));
  clearHyphenateNum = () => this.change('profile', () => ({ hyphenateNum: 0 }));
  setNotificationNum = () => this.change('profile', () => ({ notificationNum: 1 }));
  clearNotificationNum = () => this.change('profile', () => ({ notificationNum: 0 }));
  notifyGiveVipCardChange = (added: number, removed: number) =>
    this.change('profile', ({ giveVipCardNum }) => {
      const count = Math.max(0, giveVipCardNum - removed) + added;
      return { giveVipCardNum: count, giveVipCardTabBubble: count > 0 };
    });
  clearGiveVipCardNum = () => this.change('profile', () => ({ giveVipCardNum: 0 }));
  clearGiveVipCardTabBubble = () => this.change('profile', () => ({ giveVipCardTabBubble: false }));
  setIntroduceReward = (record: { is_introduce: number; num: number }) =>
    this.set({ introuceReward: { ...record } });

  clickInvitePrize = () => this.click('isClickInvitePrize', persisted.hasSeenInvitations());
  clickSetInfo = () => this.click('isClickSetInfo', persisted.hasSeenSettings());

  private click(field: 'isClickInvitePrize' | 'isClickSetInfo', place: Persisted<number, number>): void {
    if (this[field]) return;
    this.set({ [field]: 1 });
    place.trySet(1);
  }

  /**
   * The number on the badge of the invitation row: rewards (or 1 if the row's page was never opened) plus VIP
   * cards to give away.
   */
  get invitePrizeBubbleNum(): number {
    if (createStores().selfStore.isTourist()) return 0;
    const { is_introduce, num = 0 } = this.introuceReward ?? {};
    const neverOpened = !this.isClickInvitePrize && is_introduce === 0;
    return (neverOpened ? 1 : Number(num) || 0) + (this.showMainBubble?.profile.giveVipCardNum ?? 0);
  }

  // ── Messages from support ─────────────────────────────────────────────────────────────────────────────────

  /** The number of unread messages from support: the member's, or this phone's while nobody is signed in. */
  get supportMessages(): number {
    const own = ownId() ? this.mainBubble?.profile.hyphenateNum : undefined;
    return own ?? this.deviceHyphennateBubble ?? 0;
  }

  async loadDeviceHyphenateBubble(): Promise<void> {
    this.set({ deviceHyphennateBubble: await persisted.supportMessages.get() });
  }
  addDeviceHyphenateBubble = (n: number) => this.keepDeviceCount((this.deviceHyphennateBubble ?? 0) + n);
  clearDeviceHyphenateBubble = () => this.keepDeviceCount(0);

  private keepDeviceCount(count: number): void {
    this.set({ deviceHyphennateBubble: count });
    persisted.supportMessages.trySet(count);
  }
}
