import { compareStructural } from 'mobx';
import { clubApi } from '../../api/clubApi';
import { friendApi } from '../../api/friendApi';
import { userApi } from '../../api/userApi';
import { withValidFields } from '../../api/withValidFields';
import { Flag } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { monotonicNow } from '../../core/monotonicNow';
import { observed } from '../../core/observed';
import { persisted } from '../../core/persisted';
import { type ClubEvent, type ClubInfo, ClubMemberType, type StoredClubs } from '../../models/club';
import type { Friend, FriendList } from '../../models/friend';
import type { UserBase } from '../../models/user';
import { keyValue } from '../../platform/keyValue';
import { deleteFriend, getExistFriend, getFriend, insertNewFriend } from '../../services/user/friendList';
import { repeatIfChanged } from '../../utils/repeatIfChanged';
import { sharedRun } from '../../utils/sharedRun';

/** Keys of the lists that are fetched anew after each sign-in. */
export const LocalData = {
  clubList: persisted.clubs.key,
  friendsList: persisted.friends.key,
  partyChatList: persisted.parties.key,
};

const clubRefreshDelay = 500;
/** Milliseconds for which the list of friends counts as recent. */
const friendsStay = 30_000;

/** Makes a club's ids strings: clubs, their owners and their secretaries are looked up by strings. */
const withTextIds = ({ id, owner, assistant, ...club }: ClubInfo): ClubInfo => ({
  ...club,
  id: String(id),
  owner: owner && { ...owner, id: String(owner.id) },
  assistant: assistant?.map(String),
});

/** Drops groups of friends without `items`, which would crash every page that looks for a friend. */
const withoutEmptyGroups = (friends: FriendList): FriendList => ({
  ...friends,
  list: (friends.list ?? []).filter(({ items }) => items),
});

/** The signed-in member's friends and clubs: shown from the device first, replaced by the service's lists. */
export class OwnLists {
  friendList: FriendList | undefined = undefined;
  private friendsLoadedAt = Number.NEGATIVE_INFINITY;
  joinClubList: ClubInfo[] = [];
  createClubList: ClubInfo[] = [];
  /** False until the clubs have been loaded: an empty list doesn't yet mean that the member has none. */
  areClubsKnown = false;
  /** Clubs that the member is no longer in, by id. Their open pages say which event ended the membership. */
  lostClubs: Record<string, { event?: ClubEvent }> = {};

  /** The club list stored by the last run is deleted, because clubs change while the app is closed. */
  private readonly oldClubsGone = persisted.clubs.remove().then(
    () => true,
    () => false,
  );
  private clubRefresh: ReturnType<typeof setTimeout> | undefined = undefined;

  constructor() {
    observed(this, 'setFriends', 'setClubs', 'setLoadedClubs', 'removeClub', 'changeClubMemberNum');
  }

  // ── Friends ───────────────────────────────────────────────────────────────────────────────────────────────

  private setFriends(list: FriendList): FriendList {
    this.friendList = withoutEmptyGroups(list);
    return this.friendList;
  }

  /** Loads the friends. After many new friends at once, one request after the last of them is enough. */
  private readonly loadFriends = sharedRun(async () => {
    const answer = await repeatIfChanged(friendApi.getFriendList, () => [this.friendList]);
    this.friendsLoadedAt = monotonicNow();
    this.setFriends({ ...this.friendList, ...answer });
    await persisted.friends.trySet(answer);
  });

  /** Loads the friends, unless they are recent. The service doesn't tell when one of them has a new name. */
  readonly refreshFriends = async (): Promise<void> => {
    if (monotonicNow() - this.friendsLoadedAt > friendsStay) await this.loadFriends();
  };

  async fetchFriendList(useCache = false): Promise<FriendList> {
    if (useCache) {
      const stored = await persisted.friends.get();
      // Earlier versions of the app stored some of a friend's numbers as texts.
      if (stored) return this.setFriends(withValidFields(stored));
    } else {
      await persisted.friends.tryRemove();
    }
    await this.loadFriends();
    return this.friendList!;
  }

  /** Changes the list of friends on this phone at once; the service's list replaces it when it arrives. */
  private async changeFriends(change: (list: FriendList) => void): Promise<void> {
    if (!this.friendList) return;
    const list: FriendList = JSON.parse(JSON.stringify(this.friendList));
    change(list);
    this.setFriends(list);
    await persisted.friends.trySet(list);
  }

  async localMergeFriendList(userId: string | number, mask: Flag): Promise<void> {
    const stranger = getFriend(userId) ? undefined : await userApi.getUserInfo(String(userId));
    await this.changeFriends((list) => {
      const friend = getExistFriend(list, userId);
      if (friend) friend.flag_mask = mask;
      else if (stranger)
        insertNewFriend(list, {
          avatar: stranger.avatar,
          nickname: stranger.nickname,
          flag_mask: mask,
          flag_top: Flag.no,
          user_id: String(userId),
          vip: stranger.vip,
        });
    });
  }

  localMergeFriendListTop(userId: string | number, top: Flag): Promise<void> {
    return this.changeFriends((list) => {
      const friend = getExistFriend(list, userId);
      if (friend) friend.flag_top = top;
    });
  }

  /** Called whenever the service has sent a member's record: a friend may have a new name or picture. */
  async localUpdateFriendInfo(
    user: Pick<UserBase, 'id' | 'nickname' | 'avatar' | 'vip'> & Partial<Friend>,
  ): Promise<void> {
    const known = getFriend(user.id);
    if (!known) return;
    const { avatar, nickname, vip, flag_mask = known.flag_mask } = user;
    const news = { ...known, avatar, nickname, vip, flag_mask };
    if (compareStructural(news, known)) return;
    await this.changeFriends((list) => {
      const friend = getExistFriend(list, user.id)!;
      const renamed = friend.nickname !== nickname;
      Object.assign(friend, news);
      if (renamed) {
        deleteFriend(list, user.id); // the friend's new initial may belong to another group
        insertNewFriend(list, friend);
      }
    });
  }

  localDeleteFriend(userId: string | number): Promise<void> {
    return this.changeFriends((list) => deleteFriend(list, userId));
  }

  // ── Clubs ─────────────────────────────────────────────────────────────────────────────────────────────────

  /**
   * Takes new lists of clubs. If one is missing in the response, the old one stays: an empty one would delete
   * the messages of its clubs.
   */
  private setClubs({ list, found_list }: StoredClubs): [ClubInfo[], ClubInfo[]] {
    if (list) this.joinClubList = list;
    if (found_list) this.createClubList = found_list;
    return [this.joinClubList, this.createClubList];
  }

  private setLoadedClubs(lists: StoredClubs): [ClubInfo[], ClubInfo[]] {
    this.areClubsKnown = true;
    return this.setClubs(lists);
  }

  /** Loads the clubs, one request at a time: an old response would remove new clubs with their messages. */
  private readonly loadClubs = sharedRun(async () => {
    const { list, found_list } = await repeatIfChanged(
      () => clubApi.getJoinedClubList(),
      () => [this.joinClubList, this.createClubList],
    );
    const answer = { list: list?.map(withTextIds), found_list: found_list?.map(withTextIds) };
    this.setLoadedClubs(answer);
    await persisted.clubs.trySet(answer);
  });

  async _fetchJoinClubList(useCache = false): Promise<[ClubInfo[], ClubInfo[]]> {
    const stored = (await this.oldClubsGone) && useCache ? await persisted.clubs.get() : undefined;
    if (stored) return this.setLoadedClubs(stored);
    await this.loadClubs();
    return [this.joinClubList, this.createClubList];
  }

  /**
   * Resolves when the member's clubs are loaded, which on a slow line is after the first page has appeared.
   * Rejects when they can't be loaded.
   */
  async waitForClubs(): Promise<void> {
    if (!this.areClubsKnown) await this._fetchJoinClubList(true);
  }

  /** Reloads the clubs. Events about clubs come in bursts: one request follows the last of them. */
  fetchJoinClubList = (useCache = false): void => {
    clearTimeout(this.clubRefresh);
    this.clubRefresh = setTimeout(() => {
      this._fetchJoinClubList(useCache).catch(() => {}); // the lists of clubs stay as they were
    }, clubRefreshDelay);
  };

  async saveClubList(): Promise<void> {
    const stored = await persisted.clubs.get();
    if (!stored) return;
    const lists = { list: this.joinClubList, found_list: this.createClubList };
    await persisted.clubs.trySet({ ...stored, ...lists });
  }

  async removeClub(clubId: string, event?: ClubEvent): Promise<void> {
    const others = (list: ClubInfo[]) => list.filter((club) => club.id !== clubId);
    this.lostClubs = { ...this.lostClubs, [clubId]: { event } };
    this.setClubs({ list: others(this.joinClubList), found_list: others(this.createClubList) });
    await this.saveClubList();
    if (event !== undefined) eventConfig.emitClubEvent(clubId, event);
  }

  private changeClub(clubId: string, change: (club: ClubInfo) => Partial<ClubInfo>): Promise<void> {
    const changed = (list: ClubInfo[]) =>
      list.map((club) => (club.id === clubId ? { ...club, ...change(club) } : club));
    this.setClubs({ list: changed(this.joinClubList), found_list: changed(this.createClubList) });
    return this.saveClubList();
  }

  changeClubName = (clubId: string, name: string) => this.changeClub(clubId, () => ({ name }));
  changeClubDisturb = (clubId: string, value: Flag) =>
    this.changeClub(clubId, () => ({ flag_disturb: value }));
  changeClubPrivacy = (clubId: string, value: Flag) =>
    this.changeClub(clubId, () => ({ flag_privacy: value }));
  changeClubNeedVideo = (clubId: string, value: Flag) =>
    this.changeClub(clubId, () => ({ flag_super_club_video: value }));
  changeClubSuper = (clubId: string, value: Flag) =>
    this.changeClub(clubId, () => ({ flag_super_club: value }));

  changeClubMemberNum(clubId: string, change: number): void {
    this.createClubList = this.createClubList.map((club) =>
      club.id === clubId ? { ...club, member_num: (club.member_num ?? 0) + change } : club,
    );
  }

  async operateClubSecretary(clubId: string, changes: { id: string; type: ClubMemberType }[]): Promise<void> {
    if (!clubId || changes.length === 0) return;
    await this.changeClub(clubId, (club) => {
      const secretaries = new Set(club.assistant ?? []);
      for (const { id, type } of changes) {
        if (type === ClubMemberType.Normal) secretaries.delete(id);
        if (type === ClubMemberType.Secretary) secretaries.add(id);
      }
      return { assistant: [...secretaries] };
    });
  }

  get allClubList(): ClubInfo[] {
    return [...this.createClubList, ...this.joinClubList];
  }

  get clubsSecretariesMap(): Record<string, string[]> {
    return this.resetClubsSecretariesMap();
  }

  resetClubsSecretariesMap(): Record<string, string[]> {
    return Object.fromEntries(this.allClubList.map((club) => [club.id, club.assistant ?? []]));
  }

  private club = (clubId: string) => this.allClubList.find((club) => club.id === clubId);

  getClubInfoAndType(clubId: string) {
    const own = this.createClubList.find((club) => club.id === clubId);
    if (own) return { type: 'self' as const, club: { clubId, clubName: own.name } };
    const joined = this.joinClubList.find((club) => club.id === clubId);
    if (!joined) return undefined;
    const { name: clubName, packet_status: packetStatus } = joined;
    return { type: 'other' as const, club: { clubId, clubName, packetStatus } };
  }

  getMemberTypeInClub(clubId: string, userId: string): ClubMemberType {
    const club = this.club(clubId);
    if (club?.owner?.id === userId) return ClubMemberType.Owner;
    return club?.assistant?.includes(userId) ? ClubMemberType.Secretary : ClubMemberType.Normal;
  }

  /** The members in a club's picture; `undefined` until the club has been loaded. */
  getClubAvatar = (clubId: string) => {
    const club = this.club(clubId);
    return club && (club.picture_member_user ?? []);
  };
  isMyClub = (clubId: string) => this.createClubList.some((club) => club.id === clubId);
  isMyClubOrJoinClub = (clubId: string) => this.club(clubId) !== undefined;
  isSuperClub = (clubId: string) => this.club(clubId)?.flag_super_club === Flag.yes;

  async clearLocalDataCache(): Promise<void> {
    await keyValue.remove(...Object.values(LocalData));
  }
}
