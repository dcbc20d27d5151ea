import type { Flag } from '../../core/enums';
import type { PacketFlag, PartyStatus, SigninFlag } from './enums';

/** A party whose chat the signed-in member is in, as the phone stores it. */
export interface PartyChatInfoDto {
  owner: string;
  id: string;
  name: string;
  flag_no_disturb?: Flag | null;
  flag_top?: Flag | null;
  /** The number of guests, without the owner of the party. */
  join_num: number;
  /** When the party starts, in seconds since 1970; 0 for a party that starts at once. */
  appoint_time: number;
  head_pic_url?: string | null;
  small_pic_url?: string | null;
  /** Applications that the member has not looked at. */
  unReadApplyNum: number;
  signin_flag: SigninFlag;
  packet_flag: PacketFlag;
  status: PartyStatus;
  isKickout?: Flag | null;
}

export type ListedParty = PartyChatInfoDto & { owner_id?: string; assistant_id?: string };
