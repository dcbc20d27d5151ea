import { userApi } from '../../api/userApi';
import { monotonicNow } from '../../core/monotonicNow';
import { observed } from '../../core/observed';
import { createStores } from '../../core/registry';
import { userDao } from '../../db/userDao';
import type { UserInfo } from '../../models/user/SelfInfo';
import { AvatarFrame, type UserBase } from '../../models/user/UserBase';

interface SetOptions {
  /** Whether the record replaces a known one of the same member. */
  isCover?: boolean;
  /** Whether the record is also stored in the database. */
  isPersist?: boolean;
}

/** Senders that aren't members. Messages have these names in place of an id. */
const notMembers = new Set(['system', 'world', 'anonymous']);

/** Milliseconds until a member is loaded again after a failure, or after a message with a new VIP value. */
const pause = 30_000;

/** Names and avatars of other members: at once from memory, otherwise from the database or the service. */
export class UserStore {
  /** The member's record that was added or changed last. Components that show a member observe this field. */
  userBaseChange: UserBase | undefined = undefined;

  private users = new Map<string, UserBase>();
  private readonly loading = new Map<string, Promise<UserBase | undefined>>();
  /** Pending requests for members' complete records, by the member's id. */
  private readonly fullRequests = new Map<string, Promise<UserInfo>>();
  /** When the pause began after which a member's record may be requested again, by the member's id. */
  private readonly askedAt = new Map<string, number>();

  constructor() {
    observed(this, 'publish');
  }

  get userInfo() {
    return createStores().selfStore.userInfo;
  }

  async init(): Promise<void> {
    const stored = await userDao.queryAll();
    this.users = new Map(stored.map((user) => [user.id, user]));
  }

  private publish(user: UserBase): void {
    this.userBaseChange = { ...user };
  }

  // ── Reading records ───────────────────────────────────────────────────────────────────────────────────────

  /** Returns a member's record from memory. Loads a missing or incomplete one into `userBaseChange`. */
  syncGetUser(userId: string | number): UserBase | undefined {
    const id = String(userId);
    if (notMembers.has(id)) return { id } as UserBase;
    if (id === this.userInfo?.id) return this.userInfo;
    const known = this.users.get(id);
    if (!known || !this.checkUserBase(known)) this.loadInBackground(id, known !== undefined);
    return known;
  }

  async getUser(userId: string | number): Promise<UserBase | undefined> {
    return this.syncGetUser(userId) ?? this.backendGetUser(String(userId), false);
  }

  private loadInBackground(id: string, skipDatabase: boolean): void {
    if (monotonicNow() - (this.askedAt.get(id) ?? Number.NEGATIVE_INFINITY) < pause) return;
    this.backendGetUser(id, skipDatabase).catch(() => {});
  }

  /** Loads a member's record. Calls during a load of the same member share its promise. */
  backendGetUser(id: string, skipDatabase: boolean): Promise<UserBase | undefined> {
    const underWay =
      this.loading.get(id) ?? this.load(id, skipDatabase).finally(() => this.loading.delete(id));
    this.loading.set(id, underWay);
    return underWay;
  }

  private async load(id: string, skipDatabase: boolean): Promise<UserBase | undefined> {
    const stored = skipDatabase ? undefined : await userDao.queryById(id).catch(() => undefined);
    if (stored) this.setUser(stored, { isCover: true });
    if (stored && this.checkUserBase(stored)) return stored;
    const asked = this.fullRequests.get(id) ?? this.fetch(id, userApi.getBaseUserInfo);
    const user = await asked.catch(() => undefined); // the member is then shown without a name
    if (!user || !this.checkUserBase(user)) this.askedAt.set(id, monotonicNow());
    return user ?? stored;
  }

  /** Loads a member's complete record. Calls of `getUser` meanwhile wait for the same request. */
  fetchUserInfo(id: string): Promise<UserInfo> {
    const asked = this.fetch(id, userApi.getUserInfo).finally(() => this.fullRequests.delete(id));
    this.fullRequests.set(id, asked);
    return asked;
  }

  private async fetch(id: string, ask: (id: string) => Promise<UserInfo>): Promise<UserInfo> {
    if (notMembers.has(id)) return { id } as UserBase;
    const user = await ask(id);
    const { avatar, nickname, vip, avatar_frame } = user;
    this.updateUser({ id: String(user.id), avatar, nickname, vip, avatar_frame });
    return user;
  }

  // ── Adding and changing records ───────────────────────────────────────────────────────────────────────────

  updateUser(user: UserBase): void {
    this.setUser(user, { isCover: true, isPersist: true });
    const { rankListStore, selfStore } = createStores();
    rankListStore.updateUserInfo(user);
    if (this.checkUserBase(user)) selfStore.localUpdateFriendInfo(user).catch(() => {});
  }

  /**
   * Called with the sender's fields in a message. A sender can forge them, so a changed VIP value is only a
   * reason to load the record.
   */
  setUserBySocket(user: UserBase): void {
    const known = this.users.get(String(user.id));
    if (!known) {
      const { id, nickname } = user;
      const claimed = { id, nickname, avatar: 'invalidAvatar', avatar_frame: AvatarFrame.None };
      this.setUser(claimed as UserBase, { isPersist: true });
    } else if (known.vip != null && user.vip != null && Number(known.vip) !== Number(user.vip)) {
      this.loadInBackground(known.id, true);
      this.askedAt.set(known.id, monotonicNow());
    }
  }

  setUserByTrust(user: UserBase): void {
    this.setUser(user, { isPersist: true });
  }

  setUser(user: UserBase | undefined, { isCover, isPersist }: SetOptions): void {
    if (!user?.id) return;
    const id = String(user.id);
    if (this.users.has(id) && !isCover) return;
    const next = { ...user, id };
    this.users.set(id, next);
    if (isPersist) userDao.merge(next).catch(() => {});
    this.setUserBaseChange(next);
  }

  setUserBaseChange(user: UserBase): void {
    if (this.checkUserBase(user)) this.publish(user);
    else this.loadInBackground(user.id, true);
  }

  // ── Avatar frames ─────────────────────────────────────────────────────────────────────────────────────────

  updateAvatarFrame(id: string, avatar_frame: AvatarFrame): void {
    if (id === this.userInfo?.id) {
      createStores().selfStore.updateUserInfo({ avatar_frame });
      this.publish(this.userInfo);
      return;
    }
    const user = this.syncGetUser(id);
    if (!user || user.avatar_frame === avatar_frame) return;
    this.setUser({ ...user, avatar_frame }, { isCover: true });
    userDao.updateAvatarFrame(id, avatar_frame).catch(() => {});
  }

  /** Removes an expired kind of frame from all avatars. */
  resetAvatarFrame(frame: AvatarFrame): void {
    if (this.userInfo?.avatar_frame === frame) this.updateAvatarFrame(this.userInfo.id, AvatarFrame.None);
    userDao.resetAvatarFrame(frame).catch(() => {});
    for (const user of this.users.values())
      if (user.avatar_frame === frame)
        this.setUser({ ...user, avatar_frame: AvatarFrame.None }, { isCover: true });
  }

  // ── Checks whether a record is complete ───────────────────────────────────────────────────────────────────

  /** Whether an avatar's URL is valid. An empty one is, too: it means that the member has no picture. */
  isValidAvatar = (avatar: string | undefined) => avatar === '' || /https?:\/\//.test(avatar ?? '');
  checkUserIdAndAvatar = (user: UserBase) => Boolean(user.id) && this.isValidAvatar(user.avatar);
  checkUserBase = (user: UserBase) =>
    this.checkUserIdAndAvatar(user) && user.nickname != null && user.vip != null && user.avatar_frame != null;
}
