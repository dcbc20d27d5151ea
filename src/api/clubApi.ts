import type { Flag } from '../core/enums';
import type { PacketDetailInfo, PackType } from '../models/chat';
import type {
  ClubAdventureGameInfo,
  ClubApplicationStatus,
  ClubApplicationType,
  ClubInfo,
  ClubSecretarySetting,
  ClubUser,
  PackTime,
} from '../models/club';
import type { UserBase } from '../models/user';
import { BaseApi } from './BaseApi';
import { path } from './path';
import type { Balance, Id, Page } from './types';

interface Person {
  user_id: string;
  nickname: string;
  avatar: string;
  vip: number;
}

/** An application or an invitation in the club message centre. */
export interface ClubNotification extends Person {
  id: string;
  type: ClubApplicationType;
  status: ClubApplicationStatus;
  is_new?: Flag;
  /** The member who sent the invitation. */
  invite_info?: Person;
  club_id: string;
  club_name: string;
  reason: string;
  /** The video that came with an application. */
  file?: { file_url: string; thumbnail_url: string };
  created_at: number;
}

export interface InviteResult {
  user_id: string;
  /** "success", or anything else when the member couldn't be invited. */
  result: string;
  error_message?: string;
}

export interface PacketBody {
  type: PackType;
  /** Missing for a red packet that replaces a club's daily task: the service knows its amount. */
  total_money?: Id;
  user_num?: Id;
  memo: string;
  message_no: string;
  club_id?: string;
  party_id?: string;
  task_id?: Id;
}

export interface SentPacket extends Balance {
  id: Id;
  user_num: number;
  total_money: number;
}

export interface ReceivedPacket {
  packet: { id: Id; type: PackType; sender: UserBase; total_money: number };
  /** 1 when the member got the last share of the red packet. */
  flag_last: Flag;
}

/** A card of the truth-or-dare game. */
export interface GameCard {
  id: Id;
  content: string;
}

/** A new game. With `pid`, the id of a running game, the member passes that game's card on to the club. */
type AdventureBody = { club_id: string; message_no: string } & (
  | { pid: Id }
  | {
      user_num: number;
      total_money: number;
      /** 1 for a dare, 2 for a truth. */
      type: number;
      punish_num: number;
      adventure_subject_id?: Id;
      /** The text of a card that the member has written himself. */
      adventure_conetent?: string;
    }
);

export interface FreeAdventure {
  is_free_game: Flag;
  /** 1 when the member will get no free game any more: the app stops asking for one. */
  is_long_no: Flag;
  game_id: Id;
  game_money: number;
  game_name: string;
}

/** The result of one draw of the animals game, with the winners from one club. */
export interface GuessDaily {
  date: string;
  /** The five animals that won, a digit each. */
  win_string: string;
  list: { user_id: string; nickname: string; diamond: number }[];
}

class ClubApi extends BaseApi {
  // ── Clubs ─────────────────────────────────────────────────────────────────────────────────────────────────

  /** With `start_time`, returns the clubs founded since then; with `name`, those that match. */
  getClubList = (
    pos: number,
    limit: number,
    type?: number,
    time?: Id | null,
    name?: string,
    start_time?: Id,
  ) => {
    const choice = start_time ? { type: 1, start_time } : name ? { type: 3, name, time } : { type, time };
    return this.get<Page<ClubInfo>>('/clubs', { pos, limit, ...choice });
  };

  getClubInfo = (club_id: Id, get_members?: boolean) =>
    this.getRecord<ClubInfo>('/clubs/info', { club_id, get_members });

  /** The clubs that a member has joined, and those he created. Without an id, the signed-in member's. */
  getJoinedClubList = (user_id?: Id) =>
    this.get<{ list: ClubInfo[]; found_list: ClubInfo[] }>('/users/clubs', { user_id });

  createClub = (
    body: Required<Pick<ClubInfo, 'name' | 'gender_limit' | 'send_time_id' | 'packet_money' | 'notice'>>,
  ) => this.post<ClubInfo>('/clubs', 'caller checks', body);

  /** The first change of the name is free, later ones cost diamonds. */
  renameClub = (id: Id, name: string) => this.put(path`/clubs/${id}`, 'caller checks', { id, name });

  updateClub = (club: Partial<Omit<ClubInfo, 'name'>> & { id: Id }) =>
    this.put(path`/clubs/${club.id}`, 'idempotent', club);

  /** The response's `flag` is 1 if the next change of the field that `type` names is free. */
  preUpdateClubInfo = (clubId: Id, type: string) =>
    this.get<{ flag: Flag }>(path`/clubs/pre_club_info/${clubId}`, { type });

  /** When the owner leaves, the club is closed. */
  leaveClub = (clubId: Id) => this.delete(path`/clubs/${clubId}`, { doneIf: ['U R Not Club Member', 404] });

  getPackTimeList = () => this.get<{ list: PackTime[] }>('/clubs/send_time');

  updateClubMemberSetting = (clubId: Id, flag_disturb: Flag) =>
    this.put(path`/clubs/${clubId}/setting`, 'idempotent', { flag_disturb });

  updatePrivacyStatus = (club_id: Id, flag_privacy: Flag) =>
    this.post<{ flag_privacy: Flag }>('/clubs/setprivacy', 'idempotent', { club_id, flag_privacy });

  updateFlagSuperClubVideo = (club_id: Id, flag_super_club_video: Flag) =>
    this.put<{ flag_super_club_video: Flag }>('/clubs/update_super_club_video', 'idempotent', {
      club_id,
      flag_super_club_video,
    });

  updateSuperClub = (club_id: Id) =>
    this.put<Balance>('/clubs/upgrade_super_club', 'caller checks', { club_id });

  // ── Members, applications and invitations ─────────────────────────────────────────────────────────────────

  /** Returns all members when `pos` and `limit` are 0. */
  getClubMemberList = (clubId: Id, pos: number, limit: number, type: Id = -1) =>
    this.get<Page<ClubUser>>(path`/clubs/${clubId}/users`, { pos, limit, type });

  getFriendListFromApi = (clubId: Id) =>
    this.get<{ list: { group: string; members: ClubUser[] }[] }>(path`/clubs/${clubId}/group_users`);

  removeClubMember = (clubId: Id, userId: Id) =>
    this.delete(path`/clubs/${clubId}/user/${userId}`, { doneIf: ['User R Not Club Member'] });

  checkApplyJoinClub = (club_id: Id) => this.get('/clubs/accessibility', { club_id });

  applyJoinClub = (club_id: Id, reason?: string) => this.apply({ club_id, reason: reason || undefined });

  applyVideoJoinClub = (club_id: Id, file_id?: string) =>
    this.apply({ club_id, file_id: file_id || undefined });

  private apply = (body: { club_id: Id; reason?: string; file_id?: string }) =>
    this.post('/clubs/apply', { key: 'club_id', doneIf: ['Already In Club'] }, body);

  batchInviteIntoClub = (invitee_id_list: Id[], club_id: Id) =>
    this.post<InviteResult[]>('/clubs/batch_invite', 'idempotent', { invitee_id_list, club_id });

  acceptInvitation = (id: Id) => this.put(path`/clubs/invite/${id}`, { doneIf: ['Already In Club'] });

  acceptApplication = (id: Id) => this.put(path`/clubs/apply/${id}`, { doneIf: ['Already In Club'] });

  getClubMsg = (id: Id) =>
    this.get<{ reason: string; status: number; type: number; user_id: string; club: { id: string } }>(
      path`/clubs/msg/${id}`,
    );

  getNotificationList = (pos: number, limit: number) =>
    this.get<Page<ClubNotification>>('/clubs/invite_list', { pos, limit });

  deleteNotificationList = () => this.delete('/clubs/invite_list', 'idempotent');

  // ── Secretaries ───────────────────────────────────────────────────────────────────────────────────────────

  addClubSecretaries = (clubId: Id, userIds: Id[], day?: number, packet_amount?: number) =>
    this.setSecretaries(clubId, { user_id: userIds.join(), type: 2, day, packet_amount });

  removeClubSecretaries = (clubId: Id, userIds: Id[]) =>
    this.setSecretaries(clubId, { user_id: userIds.join(), type: 0 });

  private setSecretaries = (clubId: Id, body: object) =>
    this.put(path`/clubs/set_assi?club_id=${clubId}`, 'idempotent', body);

  getClubSecretarySettingDetail = (club_id: Id) =>
    this.get<ClubSecretarySetting>('/clubs/assi_config', { club_id });

  updateClubSecretarySettingDetail = (clubId: Id, day?: number, packet_amount?: number, flag_task?: Flag) =>
    this.put(path`/clubs/assi_config/${clubId}`, 'idempotent', { day, packet_amount, flag_task });

  // ── Red packets ───────────────────────────────────────────────────────────────────────────────────────────

  sendClubPacket = (body: PacketBody) => this.post<SentPacket>('/clubs/packet', 'caller checks', body);

  /** Succeeds while the red packet can be opened. */
  preReceivePacket = (packetId: Id) =>
    this.put<{ world_packet_overtime?: number }>(path`/clubs/prepacket/${packetId}`, 'idempotent');

  receivePacket = (packetId: Id) => this.put<ReceivedPacket>(path`/clubs/packet/${packetId}`, 'idempotent');

  /** `user_id`: the last member on the previous page of those who opened the red packet. */
  getClubPacketDetail = (packetId: Id, pos: number, limit: number, user_id?: Id) =>
    this.get<PacketDetailInfo>(path`/clubs/packet/${packetId}`, { pos, limit, user_id });

  /** The response's `status` is -1 for an expired red packet. */
  getPacketBrief = (packetId: Id) =>
    this.get<{ status: number; total_num: number; has_receive_num: number }>(
      path`/clubs/packet_brief/${packetId}`,
    );

  /** Returns the club's daily red packet. Rejects with status 404 if there is none. */
  getClubPacketAccessibility = (clubId: Id) =>
    this.get<{ packet_id: Id; total_money: number; sender_id: string }>(
      path`/clubs/${clubId}/packet_accessibility`,
    );

  /** Returns the price of the red packet that a club's owner can send in place of today's task. */
  getClubTaskMoney = (club_id: Id) => this.get<{ money: number }>('/clubs/packet_money', { club_id });

  // ── Games ─────────────────────────────────────────────────────────────────────────────────────────────────

  /** `type`: 1 for dares, 2 for truths. */
  getGameList = (type: number, limit: number) =>
    this.get<{ list: GameCard[] }>('/club_adventure_game/card_list', { type, limit });

  createAdventureGame = (body: AdventureBody) =>
    this.post<SentPacket & { type: number; punish_num: number }>(
      '/club_adventure_game',
      'caller checks',
      body,
    );

  /** Rejects with status 404 when no game runs. */
  getClubAdventureGame = (club_id: Id) =>
    this.get<ClubAdventureGameInfo>('/club_adventure_game/now', { club_id });

  getFreeGame = (club_id: Id) => this.get<FreeAdventure>('/club_adventure_game/free_game', { club_id });

  /** The response's `is_start` is 0 if another game is running: the free game then starts later. */
  sendFreeGame = (body: { game_id: Id; club_id: Id; message_no: string }) =>
    this.post<{ is_start: Flag }>('/club_adventure_game/free_game', { key: 'club_id', doneIf: [404] }, body);

  getGuessDaily = (handicap_id: Id, club_id: Id, pos: number, limit: number) =>
    this.get<GuessDaily>('/guess/clubhistory', { pos, limit, club_id, handicap_id });
}

export const clubApi = new ClubApi();
