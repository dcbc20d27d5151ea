import type { ActivityEntry } from '../../api/activityApi';
import type { GlamourStar } from '../../api/glamourStartApi';
import { inSameLogin } from '../../api/sameLogin';
import { endLogin, prefetchPaths } from '../../api/sending';
import { userApi } from '../../api/userApi';
import { buildSettings } from '../../core/buildSettings';
import { withFreeSpace } from '../../core/diskSpace';
import { Audit, Flag, LogoutType, type RuntimeEnv } from '../../core/enums';
import { loadMembersCode } from '../../core/membersCode';
import { observed } from '../../core/observed';
import { forgetLogin, persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { askAgainDefaults, type RemindSwitch, type RemindSwitches } from '../../models/remindSwitches';
import { Gender, type RegisterInfo, type SelfInfo } from '../../models/user';
import { device } from '../../platform/device';
import { secure } from '../../platform/secure';
import { repeatIfChanged } from '../../utils/repeatIfChanged';
import { sharedRun } from '../../utils/sharedRun';
import { OwnLists } from './OwnLists';

export interface SignInFields {
  mobile: string;
  area_code: string;
  language: string;
  device: string;
  password?: string;
  captcha?: string;
}

interface Logout {
  type: LogoutType;
  reason?: string;
}

const tokenKey = 'token';

/**
 * The requests of every start; `signInRequests` are sent only after a sign-in. None needs the response to
 * another, so `prefetchPaths` sends them all at once.
 */
const startRequests = ['/config', '/users/clubs', '/other/get_red_dot'];
const signInRequests = ['/friends', '/party/chat_list'];

type Purse = 'diamond' | 'ticket';
type Balances = Partial<Pick<SelfInfo, Purse>>;

/** The fields in which responses to payments hold the new balance. */
export const balanceNames: Record<string, Purse | undefined> = {
  remain_diamond: 'diamond',
  remaining_diamonds: 'diamond',
  userdiamonds: 'diamond',
  account: 'diamond',
  diamond: 'diamond',
  remain_ticket: 'ticket',
};

/** The signed-in member: the login, her own record with the balances, and how the last login ended. */
export class SelfStore extends OwnLists {
  userInfo: SelfInfo | undefined = undefined;
  token: string | undefined = undefined;
  registerInfo: RegisterInfo | undefined = undefined;
  activityEntry: ActivityEntry | undefined = undefined;
  glamourStarEntry: GlamourStar | undefined = undefined;
  idfa: string | undefined = undefined;
  sportlist: unknown[] = [];

  lastLogout: Logout | undefined = undefined;
  private switcherList: RemindSwitches | undefined = undefined;
  private isUpdateRegistrationId = false;
  /** Counts local changes of the member's record, except balances, which are compared by their time. */
  private changes = 0;
  /** For each balance, the service's time of the response that it came from. */
  private balanceTimes = { diamond: 0, ticket: 0 };

  constructor() {
    super();
    observed(this, 'set');
  }

  private set(fields: Partial<SelfStore>): void {
    Object.assign(this, fields);
  }

  // ── The member's record ───────────────────────────────────────────────────────────────────────────────────

  /** Returns the member's record with its id as a string. Throws if the record is another member's. */
  private own<Received extends SelfInfo>(record: Received): Received {
    const id = String(record?.id);
    if (!/^\d+$/.test(id) || (this.userInfo && id !== String(this.userInfo.id)))
      throw new Error("The service sent another member's record");
    return { ...record, id };
  }

  /** Loads the member's record, which other phones and the service change as well. */
  async updateUserInfoWithApi(): Promise<void> {
    const ask = repeatIfChanged(userApi.getOwnInfo, () => [this.changes]);
    const [record] = await Promise.all([ask, loadMembersCode()]);
    const told = this.own(record);
    const { diamond, ticket } = this.userInfo ?? told;
    const news = this.newest({ diamond: told.diamond, ticket: told.ticket }, told);
    const userInfo = { ...told, diamond, ticket, ...news };
    this.set({ userInfo });
    createStores().userStore.setUserBaseChange(userInfo);
  }

  /**
   * Like `updateUserInfoWithApi`, but never rejects: after a failure, the next call loads the record. Events
   * may come by the hundred: one request follows the last of them.
   */
  readonly refresh = sharedRun(() => this.updateUserInfoWithApi().catch(() => {}));

  async updateRegisterInfoWithApi(): Promise<void> {
    this.set({ registerInfo: await userApi.getUserRegisterInfo() });
  }

  /**
   * Sends changed fields to the service. Resolves with false if its response only says that a change is under
   * review: that may be this change or an earlier one.
   */
  async saveUserInfoWithApi(fields: Partial<SelfInfo>): Promise<boolean> {
    const saved = await userApi.updateUserInfo(fields);
    if (saved.id) this.updateUserInfo(this.own(saved));
    return saved.id !== undefined;
  }

  /** Changes fields of the member's record, but no balance: those in `fields` may be older than a payment. */
  updateUserInfo(fields: Partial<SelfInfo>): void {
    const { userInfo } = this;
    if (!userInfo) return;
    const { id, diamond, ticket } = userInfo;
    this.changes += 1;
    this.set({ userInfo: { ...userInfo, ...fields, id, diamond, ticket } });
  }

  updateRegisterInfo = (fields: Partial<RegisterInfo>) =>
    this.set({ registerInfo: { ...this.registerInfo, ...fields } as RegisterInfo });

  /**
   * Takes the new balance from the response to a payment. Loads the balance when the response has none, and
   * when a later response came first: that one may not have included the payment.
   */
  takeBalance(answer: object = {}): void {
    const told: Balances = {};
    for (const [name, value] of Object.entries(answer)) {
      const purse = balanceNames[name];
      if (purse && value != null && Number.isFinite(Number(value))) told[purse] = Number(value);
    }
    const news = this.newest(told, answer);
    const { userInfo } = this;
    if (userInfo) this.set({ userInfo: { ...userInfo, ...news } });
    const isKnown = Object.keys(told).length > 0 && Object.keys(told).every((purse) => purse in news);
    if (!isKnown) this.refresh();
  }

  /** Drops received balances that are older than the known ones: responses may overtake each other. */
  private newest(told: Balances, { apiServerTime }: { apiServerTime?: string | null }): Balances {
    const time = Number(apiServerTime ?? 0);
    const news = { ...told };
    for (const purse of Object.keys(told) as Purse[]) {
      if (time && time < this.balanceTimes[purse]) delete news[purse];
      else if (time) this.balanceTimes = { ...this.balanceTimes, [purse]: time };
    }
    return news;
  }

  updateFlagInvisible = (flag_invisible: number) => this.updateUserInfo({ flag_invisible });
  updateFlagAddress = (flag_address: number) => this.updateUserInfo({ flag_address });
  updateFlagPassword = (flag_password: Flag) => this.updateUserInfo({ flag_password });
  updateSportList = (sportlist: unknown[]) => this.set({ sportlist });
  setActivityEntry = (activityEntry: SelfStore['activityEntry']) => this.set({ activityEntry });
  setGlamourStarEntry = (glamourStarEntry: SelfStore['glamourStarEntry']) => this.set({ glamourStarEntry });

  get userDiamond() {
    return this.userInfo?.diamond;
  }
  get userTicket() {
    return this.userInfo?.ticket;
  }
  get userFlagInvisible() {
    return this.userInfo?.flag_invisible;
  }
  get userFlagPassword() {
    return this.userInfo?.flag_password;
  }

  /** The signed-in member as the sender of messages and calls and the author of posts. */
  getUserBase() {
    const { id, avatar, nickname, vip } = this.userInfo!;
    return { id, avatar, nickname, vip };
  }

  /** Whether the service has accepted the member. Others still register, wait for this, or are guests. */
  isApproved = () => this.userInfo?.flag_check === Audit.Approved;
  isTourist = () => this.userInfo?.flag_tourist_new === Flag.yes;
  isMan = () => this.userInfo?.gender === Gender.man;
  isWoman = () => this.userInfo?.gender === Gender.woman;

  isSecretaryInClub = (clubId: string) =>
    this.clubsSecretariesMap[clubId]?.includes(this.userInfo?.id ?? '') ?? false;

  touristInfoChange(
    kind: 'statusChange' | 'expired',
    data: { user_id: string | number; flag_tourist?: Flag },
  ): void {
    if (String(data.user_id) !== this.userInfo?.id) return;
    if (kind === 'statusChange') this.updateUserInfo({ flag_tourist_new: data.flag_tourist });
    else this.updateUserInfo({ flag_tourist_expire: Flag.yes });
  }

  // ── Signing in and out ────────────────────────────────────────────────────────────────────────────────────

  login = (fields: SignInFields) => this.signIn(userApi.login, fields);
  smsLogin = (fields: SignInFields) => this.signIn(userApi.smsLogin, fields);

  private async signIn(send: typeof userApi.login, fields: SignInFields): Promise<void> {
    const { id, manufacturer, model, version } = device.facts();
    const { token } = await send({
      ...fields,
      device_no: id.replaceAll('-', ''),
      phone_type: manufacturer + model,
      system: version,
      idfa: await this.getIDFA(),
    });
    this.set({ token });
    // If the login can't be stored, the next start asks to sign in again.
    await withFreeSpace(() => secure.set(tokenKey, token)).catch(() => {});
    const records = this.loadRecords();
    prefetchPaths(createStores().appStore.runtimeEnv, [...startRequests, ...signInRequests], token);
    await records;
  }

  /** Loads what the service knows of a member who has just signed in. */
  async loadRecords(): Promise<void> {
    await Promise.all([this.updateUserInfoWithApi(), this.updateRegisterInfoWithApi()]);
  }

  /** Returns the stored token. One that an earlier version stored unencrypted moves to the secure store. */
  private async storedToken(): Promise<string | null> {
    const old = await persisted.token.get();
    // A token that can't be moved stays in the old place and is read from there.
    if (old) await withFreeSpace(() => secure.set(tokenKey, old)).then(persisted.token.remove, () => {});
    return old ?? secure.get(tokenKey);
  }

  hasLogin = async () => Boolean(await this.storedToken());

  /** If somebody is signed in, sends the first requests of a start before the app needs their responses. */
  async prefetch(env: RuntimeEnv): Promise<void> {
    const token = await this.storedToken();
    if (!token) return;
    const wasInside = await persisted.friends.get();
    prefetchPaths(env, ['/users/info', ...(wasInside ? startRequests : [])], token);
  }

  /**
   * Signs in with the stored login, which stays after a failure. Rejects with "token is null" without one.
   */
  async checkLogin(): Promise<void> {
    try {
      const token = await this.storedToken();
      if (!token) throw 'token is null';
      this.set({ token });
      await this.updateUserInfoWithApi();
      if (!this.isApproved()) await this.updateRegisterInfoWithApi();
    } catch (failure) {
      await this.clearSelfStore(undefined, false);
      throw failure;
    }
  }

  logout(): void {
    if (this.token) endLogin(createStores().appStore.runtimeEnv, this.token);
    setTimeout(() => this.clearSelfStore({ type: LogoutType.Normal }, true)); // the open pages close first
  }

  tokenExpired = () => this.clearSelfStore({ type: LogoutType.TokenExpired }, true);
  ban = (reason: string) => this.clearSelfStore({ type: LogoutType.Ban, reason }, true);

  async clearSelfStore(lastLogout: Logout | undefined, removeToken: boolean): Promise<void> {
    this.lastLogout = lastLogout;
    this.set({ token: undefined, userInfo: undefined });
    this.clearLocalDataCache().catch(() => {});
    if (!removeToken) return;
    // On a phone without free space, even deleting the login fails until there is some.
    const forget = (what: () => Promise<void>) => withFreeSpace(what, true).catch(() => {});
    forget(forgetLogin);
    await forget(async () => {
      if (!this.token) await secure.remove(tokenKey); // somebody may have signed in meanwhile
    });
  }

  // ── "Don't ask again" in dialogs ──────────────────────────────────────────────────────────────────────────

  async getRemindSwitcherList(): Promise<RemindSwitches> {
    this.switcherList ??= await inSameLogin(persisted.remindSwitches().get);
    if (!this.switcherList) await this.setRemindSwitcherList({ ...askAgainDefaults });
    return this.switcherList!;
  }

  async setRemindSwitcherList(switches: RemindSwitches): Promise<void> {
    this.switcherList = switches;
    await persisted.remindSwitches().trySet(switches);
  }

  async getRemindSwitcher(key: RemindSwitch): Promise<0 | 1> {
    return (await this.getRemindSwitcherList())[key] === 1 ? 1 : 0;
  }

  async setRemindSwitcher(key: RemindSwitch, value: number | string): Promise<void> {
    await this.getRemindSwitcherList();
    // `switcherList` is read only now: another switch may have been set while the list was loading.
    await this.setRemindSwitcherList({ ...this.switcherList!, [key]: Number(value) });
  }

  // ── The device's ids ──────────────────────────────────────────────────────────────────────────────────────

  /** Sends the push id once for each login. A response that comes after a new sign-in is ignored. */
  async updateRegistrationID(registrationId: string): Promise<void> {
    if (this.isUpdateRegistrationId) return;
    const { token } = this;
    const { platform, bundleId } = device.facts();
    const firstEdition = platform === 'ios' && bundleId === buildSettings.firstEditionBundleId;
    try {
      await userApi.changeRegistrationId({
        registration_id: registrationId,
        ...(firstEdition && { registration_type: 2 }),
      });
      if (token === this.token) this.isUpdateRegistrationId = true;
    } catch {
      // The push id is sent again at the next change of token, id or app state.
    }
  }

  async getIDFA(): Promise<string> {
    const idfa = await device.advertisingId().catch(() => '');
    this.set({ idfa });
    return idfa;
  }
}
