import type { Flag } from '../../core/enums';
import type { ClubMemberType, ClubPacketStatus, ClubSecretaryTaskType } from './enums';

/** A time of day at which a club can send its daily red packet. */
export interface PackTime {
  id: number;
  /** "HH:mm:ss" */
  time: string;
}

interface ClubOwner {
  id: string;
  nickname: string;
  avatar: string;
  vip: number;
  city?: string | null;
  age?: number | null;
  zodiac?: string | null;
  /** -1 when the owner hides where he is. */
  flag_address?: number;
}

/** A club. In a list, the service sends fewer fields than for the club's own page. */
export interface ClubInfo {
  id: string;
  name: string;
  notice?: string;
  /** Who can join the club: 1 men only, 0 women only, 3 everybody. */
  gender_limit?: number;
  owner?: ClubOwner;
  /** The member ids of the secretaries. */
  assistant?: string[];
  member_num?: number;
  members?: ClubUser[];
  /** The members whose avatars make the club's picture, the owner first. */
  picture_member_user?: string[];
  /** Seconds. */
  created_at?: number;
  join_time?: number;
  /** The signed-in member's application to join: 0 none, 1 pending. */
  membership_flag?: number;

  send_time_id?: number;
  send_time?: PackTime;
  packet_money?: number;
  packet_status?: ClubPacketStatus;
  total_packet_money?: number;
  total_receive_money?: number;
  unread_num?: number;

  flag_banned?: Flag;
  flag_chat?: Flag;
  flag_freeze?: Flag;
  flag_disturb?: Flag;
  flag_privacy?: Flag;
  flag_super_club?: Flag;
  flag_super_club_video?: Flag;
}

/** The clubs that the member has joined (`list`), and those she has created (`found_list`). */
export interface StoredClubs {
  list?: ClubInfo[];
  found_list?: ClubInfo[];
}

/** Diamonds that the club gives away every day. */
export const givenDaily = ({ packet_money = 0, member_num = 0 }: ClubInfo): number =>
  packet_money * member_num;

export interface ClubUser {
  id: string;
  nickname: string;
  avatar: string;
  vip: number;
  type?: ClubMemberType;
  packet_status?: ClubPacketStatus;
  total_receive_money?: number;
  /** 1 when the member is excused from the daily task. */
  task_ignore_flag?: Flag;
}

export interface ClubSecretary {
  id: string;
}

export interface ClubSecretarySetting {
  packet_amount: number;
  day: number;
  flag_task: Flag;
  task_status: ClubSecretaryTaskType;
  assistant: ClubSecretary[];
}
