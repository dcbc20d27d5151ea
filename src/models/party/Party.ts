import type { Flag } from '../../core/enums';
import type { UserBase, UserInfo } from '../user';
import type { PacketFlag, PartyApplyStatus, PartyJoinStatus, PartyStatus, PartyType } from './enums';

/** The fields of a party that its owner fills in. */
export interface PartyBase {
  name: string;
  /** Seconds; 0 for a party that starts at once. */
  appoint_time: number;
  city: string;
  location: string;
  location_uid: string;
  address: string;
  /** The most guests that the party can have. */
  num: number;
  /** The guests' reward in diamonds. */
  packet_money: number;
  /** 1 when the owner pays for flights and hotel. */
  ticket_hotel_flag: Flag;
  description: string;
  flag_anonymous: Flag;
}

/** The body of a request for a new party, which may belong to a club or to a reservation. */
export interface PartyBody extends PartyBase {
  type?: number;
  club_id?: string;
  reserve_id?: number | string;
}

interface PartyPictures {
  big_pic_url?: string;
  small_pic_url?: string;
}

export interface PartyListItem
  extends Pick<PartyBase, 'name' | 'num' | 'city' | 'location' | 'appoint_time'>,
    PartyPictures {
  id: string;
  type: PartyType;
  status: PartyStatus;
  /** Whether the member has joined the party; -3 when his application was refused. */
  join_status: PartyJoinStatus | -3;
  user: UserBase;
  /** The tags of the party, joined by commas. */
  tags?: string;
  /** Seconds. */
  created_at: number;
  /** Whether the party was created after the member's last look at the list. Only the app sets it. */
  isNew?: boolean;
}

export interface PartyDetail extends PartyBase, PartyPictures {
  id: string;
  type: PartyType;
  status: PartyStatus;
  join_status: PartyJoinStatus | -3;
  club_id?: string;
  /** The id of the party's owner. */
  user_id: string;
  user: UserBase;
  /** The party's secretary. */
  assistant?: { id: string };
  join_num: number;
  apply_num: number;
  tags?: string;
  head_pic_url?: string;
  packet_flag: PacketFlag;
}

type Guest = UserBase & Pick<UserInfo, 'age' | 'city' | 'zodiac'>;

interface GuestWishes {
  /** When the guest will come: 1 fifteen minutes early, 2 on time, 3 fifteen minutes late. */
  be_present_flag: number;
  airline_ticket_flag?: Flag;
  hotel_flag?: Flag;
}

export interface PartyMember extends GuestWishes {
  id: number | string;
  user: Guest;
}

export interface PartyApplyBody extends GuestWishes {
  party_id: string;
  remarks?: string;
}

export interface PartyApplication extends PartyMember {
  is_new?: Flag;
  remarks?: string;
  status: PartyApplyStatus;
}

/** A place found by the search. */
export interface Place {
  uid: string;
  name: string;
  address: string;
}

export interface PartyInviteFailure {
  id: string;
  error_message: string;
}
