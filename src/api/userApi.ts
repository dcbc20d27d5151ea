import type { FileType, Flag } from '../core/enums';
import type { RegisterInfo, SelfInfo, Sport, UserBase, UserInfo } from '../models/user';
import { BaseApi } from './BaseApi';
import { installChannel } from './installChannel';
import type { Balance, Id, Page } from './types';

export interface NoticeRecord {
  /** Whose name the notice shows: 1 the signed-in member, 2 the member in `user`, 3 the service. */
  avatar_type: number;
  user?: Pick<UserBase, 'avatar' | 'nickname'>;
  content: string;
  /** Seconds. */
  created_at: number;
}

/** The changed fields of the member's own profile. Sports can be sent as ids. */
export type UserChanges = Omit<Partial<SelfInfo>, 'sports'> & {
  sports?: Sport[] | number[] | null;
  wechat?: string;
  auto_choice_girl?: Flag;
  longitude?: number;
  latitude?: number;
  register_photo_num?: number;
  /** The URL of the backup of the member's chats. */
  db_sync?: string;
};

export interface Photo {
  file_id: string;
  url: string;
}

export interface RankListRow {
  user_id: string;
  avatar: string;
  nickname: string;
  vip: number;
  is_new: Flag;
  amount: number;
  /** The member's place in the ranking, from 1. */
  ranking: number;
}

/** A woman whom a man sees while he registers: he likes her or passes. */
export interface RecommendedUser
  extends Pick<UserInfo, 'nickname' | 'avatar' | 'vip' | 'age' | 'city' | 'zodiac' | 'certify_video'> {
  user_id: string;
  photos: { url: string }[];
  /** 1 online, 2 offline. */
  flag_online?: number;
  /** "YYYY-MM-DD HH:mm:ss" */
  offline_at?: string;
}

/** The steps of a registration that the service counts. */
type TrackedAction =
  | 'new_login_without_gender'
  | 'gender_select_male'
  | 'gender_select_female'
  | 'goto_select_girls'
  | 'finish_select_girls';

interface Mobile {
  mobile: string;
  area_code: string;
}

/** What an SMS code is for. */
export enum CaptchaType {
  ResetPassword = 2,
  Alipay = 3,
  SignIn = 4,
}

interface CaptchaBody extends Mobile {
  type: CaptchaType;
  language: string;
}

interface CaptchaCheck extends Mobile {
  type: CaptchaType;
  captcha: string;
}

interface SignInBody extends Mobile {
  /** Either `password` or `captcha`, the code of an SMS, is sent. */
  password?: string;
  captcha?: string;
  device: string;
  language: string;
  device_no: string;
  phone_type: string;
  system: string;
  idfa: string;
}

export interface MembershipCard {
  grade: number;
  mask_money_cost: number;
  mask_diamond_receive: number;
}

/** A membership card that the member can give to somebody. */
export interface InvitationCard {
  id: Id;
  invitation_code: string;
  /** "YYYY-MM-DD HH:mm:ss" */
  created_at: string;
}

export enum InvitationCardStatus {
  Reclaimed = -1,
  Used = 1,
  Giveable = 2,
  SentToPhone = 3,
}

export interface OwnedCard extends Partial<InvitationCard> {
  status: InvitationCardStatus;
  mobile?: string;
  user_id?: string;
  nickname?: string;
}

export interface FinishedMission {
  id: Id;
  content_type: FileType.Image | FileType.Video;
  file_url: string;
  thumbnail: string;
  title: string;
  /** Seconds. */
  created_time: number;
  thumbs_status: Flag;
  thumbsnum: number;
}

export interface FriendsRestrict {
  /** How many friends each VIP grade may have. */
  list: { id: Id; vip_grade: number; friends_number: number }[];
  /** From this VIP grade on, a member may have any number of friends. */
  max_vip: number;
  club1_min_vip_grade: number;
  club2_min_vip_grade: number;
  club3_min_vip_grade: number;
}

const captcha = '/users/captcha';
/** `ui.removeToasts(codeRequest)` removes the error messages of the request for an SMS code. */
export const codeRequest = `POST ${captcha}`;

class UserApi extends BaseApi {
  // ── The signed-in member's record ─────────────────────────────────────────────────────────────────────────

  getOwnInfo = () => this.get<SelfInfo>('/users/info');

  updateUserInfo = (changes: UserChanges) =>
    this.put<SelfInfo & { register_step_2?: Flag }>(
      '/users/info',
      { key: '*', doneIf: ['Under Check'] },
      changes,
    );

  updateLanguage = (language: string) =>
    this.put('/users/language', 'idempotent', { language: language === 'zh' ? 'ch' : language });

  updateLocation = (body: { longitude: number; latitude: number }) =>
    this.put<{ user_info: SelfInfo }>('/users/location', 'idempotent', body);

  changeRegistrationId = (body: { registration_id: string; registration_type?: number }) =>
    this.put('/users/registrationId', 'idempotent', body, { isAwaited: false });

  /** -1 hides whether the member is online (`flag_invisible`) or where (`flag_address`), 1 shows it again. */
  switchInvisible = (body: { flag_invisible: number } | { flag_address: number }) =>
    this.put<{ flag_invisible?: number; flag_address?: number }>('/users/invisible', 'idempotent', body);

  getNoticeList = (pos: number, limit: number, start_time?: number | string) =>
    this.get<{ list: NoticeRecord[] }>('/users/message_center', { pos, limit, start_time });

  getSportList = () => this.getRows<Sport>('/users/sport');

  reduceDiamondBeforeChangeAvatar = () => this.post('/change_avatar/opportunity', 'caller checks');

  buyAvatarframe = (body: { id: Id }) => this.post<Balance>('/avatarframe', 'caller checks', body);

  getChangeNicknameTime = () =>
    this.get<{ under_check: boolean; num: number; update_nickname_diamond_cost: number }>(
      '/users/changenickname',
    );

  buyChangeNicknameTime = () =>
    this.post<Balance & { num: number }>('/users/changenickname', 'caller checks');

  // ── Other members ─────────────────────────────────────────────────────────────────────────────────────────

  getUserInfo = (user_id: Id) => this.get<UserInfo>('/users/info', { user_id });

  getBaseUserInfo = (user_id: Id) =>
    this.get<UserBase>('/users/base_info', { user_id, params: 'nickname,vip,avatar,avatar_frame' });

  /** Without an id, the signed-in member's album. */
  getUserPhotoList = (pos: number, limit: number, user_id?: Id) =>
    this.get<Page<Photo>>('/users/image', { user_id, pos, limit });

  deleteUserPhoto = (file_id: Id) => this.delete('/users/image', { doneIf: [404] }, { file_id });

  getRankList = (type: number, limit: number, pos: number, user_id?: Id) =>
    this.get<{ list: RankListRow[] }>('/ranking', { type, pos, limit, user_id }, { canCache: true });

  getFriendsRestrict = () => this.get<FriendsRestrict>('/users/friends_restrict');

  getReportReasonList = () => this.get<{ list: { id: Id; reason: string }[] }>('/report/report_list');

  submitReport = (body: { reason_id: Id; reason: string; informant_id: Id }) =>
    this.post('/report/report_reason', 'idempotent', body);

  getFinishedMissonList = (query: { pos: number; limit: number; user_id: Id }) =>
    this.get<Page<FinishedMission>>('/clubs/taskList', query);

  likeMission = (body: { submit_id: Id }) =>
    this.post<{ remaining_diamonds: number; thumbsnum: number }>('/clubs/thumbsUp', 'caller checks', body);

  // ── Signing in ────────────────────────────────────────────────────────────────────────────────────────────

  getAreaCode = () => this.get<{ area_code: string }>('/users/get_area_code');

  getCaptcha = (body: CaptchaBody) => this.post(captcha, 'not idempotent', body);

  checkCaptcha = (body: CaptchaCheck) => this.post('/users/verify', 'idempotent', body);

  login = (body: SignInBody) => this.post<{ token: string }>('/users/login', 'idempotent', body);

  smsLogin = async (body: SignInBody) =>
    this.post<{ token: string }>(
      '/users/verify_code',
      { key: 'mobile', doneIf: [] },
      {
        ...body,
        track_type_id: await installChannel(),
      },
    );

  registerNew = async (body: object) =>
    this.post('/wx_invite/register', 'not idempotent', { ...body, track_type_id: await installChannel() });

  /** `captcha`: the SMS code, which `checkCaptcha` has accepted before. */
  resetPassword = (body: Mobile & { password: string; captcha: string }) =>
    this.put('/users/password', { key: 'mobile', doneIf: [] }, body);

  /** `old_password` is missing when the member sets the first password. */
  updatePassword = (body: { old_password?: string; new_password: string }) =>
    this.put('/password', 'idempotent', body);

  // ── Registration and membership ───────────────────────────────────────────────────────────────────────────

  getUserRegisterInfo = () => this.get<RegisterInfo>('/register/user_info');

  getLikedList = () => this.get<{ list: { user_id: string; avatar: string }[] }>('/register/liked_users');

  getStrangeCardList = (limit: number, pos: number) =>
    this.get<Page<RecommendedUser>>('/register/recommended_users', { pos, limit });

  /** `result`: 1 likes, -1 passes. */
  addRecommendedUser = (user_id: Id, result: 1 | -1) =>
    this.post('/register/recommended_users', 'idempotent', { user_id, result });

  actionTracking = (action: TrackedAction) =>
    this.post('/users/tracking', 'not idempotent', { action }, { isAwaited: false });

  getVideoWords = () => this.get<{ words: string }>('/video_words');

  getQueueNum = () => this.get<{ num: number }>('/queue/num');

  checkWxRegister = () => this.get<{ wx_register: Flag }>('/users/check_wx_register');

  submitInvitationCode = (body: { code: string }) =>
    this.post<MembershipCard>('/invitation_code', { key: 'code', doneIf: ['Already Purchased'] }, body);

  /**
   * Returns a membership card with this status, such as 2 for a card that can be given away. The record is
   * empty if the member has no such card.
   */
  getInvitationCardForStatus = (status: number) =>
    this.get<Partial<InvitationCard>>('/invitation_code/invitation_code_info', { status });

  getInvitationCardList = () => this.get<Page<OwnedCard>>('/invitation_code/user_invitation_code');

  /** Asks the staff for a bank transfer. `username`: the name of the payer. */
  createBigCharge = (body: { username: string }) => this.post('/users/banktransfer', 'not idempotent', body);
}

export const userApi = new UserApi();
