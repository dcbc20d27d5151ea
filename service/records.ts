import type { FileType, Flag } from '../src/core/enums';
import type { PackType, SocketStatus } from '../src/models/chat';
import type { AdvTaskSubmitStatus, ClubApplicationStatus, ClubApplicationType } from '../src/models/club';
import type { LifestyleReservation } from '../src/models/lifestyle';
import type { PacketFlag, PartyStatus, SigninFlag } from '../src/models/party';
import type { Payload } from '../src/models/payload';
import type { WorldWallOpEnum, WorldWallStatusEnum } from '../src/models/worldWall';

/** The records of each feature. Times are in seconds unless a comment says otherwise. */

export interface ClubMember {
  joined: number;
  flag_disturb: Flag;
  task_ignore_flag: Flag;
}

export interface Club {
  id: string;
  name: string;
  notice: string;
  owner: string;
  /** The ids of the club's secretaries. */
  assistant: string[];
  members: Record<string, ClubMember>;
  gender_limit: number;
  send_time_id: number;
  packet_money: number;
  created_at: number;
  /** 0 while nobody may write in the club's chat. */
  flag_chat: Flag;
  flag_freeze: Flag;
  flag_privacy: Flag;
  flag_super_club: Flag;
  flag_super_club_video: Flag;
  /** The secretaries' monthly packet; `pay_at`, in milliseconds, is the next payday. */
  secretaries: { packet_amount: number; day: number; flag_task: Flag; pay_at: number };
  /** The day of the last task that was announced to the members. */
  task_day: string;
  renamed?: boolean;
  /** The day when the club's daily packet was last due. */
  packet_day: string;
  /** How many daily packets in a row the club's owner couldn't pay. */
  unpaid: number;
  /** Since when the club has been frozen, in milliseconds. After seven days, it ends. */
  frozen_at?: number;
  /** Since when the owner has been the only member, in milliseconds. After three days, the club ends. */
  alone_at?: number;
  /** The free game that each club can have once. */
  free_game?: 'waits' | 'played';
}

/** An application to a club, or an invitation into one. */
export interface ClubRequest {
  id: string;
  type: ClubApplicationType;
  status: ClubApplicationStatus;
  club: string;
  /** The member who would join the club. */
  user: string;
  inviter?: string;
  reason: string;
  file?: string;
  created_at: number;
  /** The members who have deleted the request from their lists. */
  hidden: string[];
}

export interface GiftRecord {
  id: string;
  gift: number;
  number: number;
  from: string;
  to: string;
  level: number;
  /** The price of the gift, which is also its worth to the receiver. */
  diamonds: number;
  state: 'wrapped' | 'opened' | 'expired';
  created_at: number;
  /** The receiver has been reminded to open the gift before it is refunded. */
  warned?: boolean;
  /** How many of the diamonds were given privately: those don't count in the rankings. */
  quiet: number;
}

/** A friend request. It always comes with a gift. */
export interface FriendRequest {
  id: string;
  from: string;
  to: string;
  gift: number;
  number: number;
  apply_content: string;
  /** The status of the friend request: 0 waiting, 1 accepted, -1 refused, -2 expired. */
  status: 0 | 1 | -1 | -2;
  created_at: number;
}

export interface Packet {
  id: string;
  type: PackType;
  sender: string;
  memo: string;
  total_money: number;
  total_num: number;
  /** The diamonds paid for the packet. The part that nobody takes is returned. */
  diamonds: number;
  /** The shares that nobody has taken, in cents. */
  left: number[];
  /** The shares that members have taken. `at` is in milliseconds, as the packet's page expects it. */
  taken: { user: string; cents: number; at: number }[];
  created_at: number;
  expires_at: number;
  over?: boolean;
  club?: string;
  party?: string;
  /** The receiver, if the packet is for one member only. */
  to?: string;
  game?: string;
  questionnaire?: string;
  /** The club's daily task, if the packet was sent instead of a picture. */
  task?: string;
}

/** One entry of the world channel. */
export interface WorldItem {
  pos: number;
  status: SocketStatus;
  /** Milliseconds. */
  datetime: number;
  from?: string;
  msg?: Payload;
  cmd?: string;
  data?: Payload;
  changed_at?: number;
}

export interface PartyGuest {
  /** The id of the guest's application. */
  id: string;
  user: string;
  /** A `PartyApplyStatus` until somebody has decided about the guest, then a `PartyJoinStatus`. */
  status: number;
  be_present_flag: number;
  airline_ticket_flag: Flag;
  hotel_flag: Flag;
  remarks: string;
  at: number;
  signin_flag: SigninFlag;
  flag_top: Flag;
  flag_no_disturb: Flag;
}

export interface Party {
  id: string;
  owner: string;
  assistant: string;
  name: string;
  description: string;
  type: number;
  club_id: string;
  status: PartyStatus;
  num: number;
  city: string;
  location: string;
  location_uid: string;
  address: string;
  /** 0 if the party begins at once. */
  appoint_time: number;
  packet_money: number;
  /** The member who has paid `packet_money`: the party's owner, or for a club's party the owner of the club. */
  payer: string;
  packet_flag: PacketFlag;
  ticket_hotel_flag: Flag;
  flag_anonymous: Flag;
  tags: string;
  picture: string;
  created_at: number;
  started_at?: number;
  /** How many hours before the party its guests were last reminded. */
  reminded?: number;
  /** Everybody who ever asked to come, by member id. The owner is one of them. */
  guests: Record<string, PartyGuest>;
}

/** A post of the world wall. */
export interface Post {
  id: string;
  user: string;
  status: WorldWallStatusEnum;
  context: string;
  city?: string | null;
  location?: string | null;
  created_at: number;
  file_num: number;
  files: PostFile[];
  /** How many likes each member has given. */
  likes: Record<string, number>;
  comments: Comment[];
  deleted?: boolean;
}

export interface PostFile {
  type: FileType.Image | FileType.Video;
  /** The file's path, without the service's own address. */
  path: string;
  poster?: string;
  width: number;
  height: number;
  duration?: number;
  sort: number;
}

export interface Comment {
  id: string;
  user: string;
  informed?: string;
  context: string;
  created_at: number;
  deleted?: boolean;
}

/** A notice about a like or a comment. */
export interface PostNotice {
  to: string;
  user: string;
  type: WorldWallOpEnum;
  post: string;
  comment?: string;
  like_num?: number;
  created_at: number;
}

/** An entry of a member's list of notices. */
export interface Notice {
  to: string;
  /** The avatar beside the notice: 1 the reader's, 2 that of `user`, 3 Corvida's. */
  avatar_type: 1 | 2 | 3;
  user?: string;
  content: string;
  created_at: number;
}

/** A picture or video for a club's daily task, or for a card of truth or dare. */
export interface ClubSubmission {
  id: string;
  club: string;
  user: string;
  /** The id of the chat message that shows the submission. */
  message: string;
  /** The id of the daily task or of the game. */
  task: string;
  kind: 'task' | 'game';
  file: { url: string; thumbnail?: string; content_type: FileType };
  likes: Record<string, number>;
  rejected?: boolean;
  created_at: number;
}

export interface Game {
  id: number;
  club: string;
  sender: string;
  packet: string;
  type: number;
  content: string;
  punish_num: number;
  /** When the players' time for answers ends; 0 while the game's packet is still open. */
  expiry_time: number;
  /** The members who must answer the truth-or-dare card, and how far each one is. */
  players: Record<string, AdvTaskSubmitStatus>;
}

export interface PersonalTask {
  id: string;
  owner: string;
  context: string;
  content_type: FileType.Image | FileType.Video;
  reward: number;
  shot: Flag;
  num: number;
  submissions: PersonalSubmission[];
}

export interface PersonalSubmission {
  id: string;
  user: string;
  file: string;
  /** The task's text and reward at the time when the submission was sent in. */
  context: string;
  reward: number;
  created_at: number;
  /** The staff hasn't approved the submission yet: the task's owner doesn't see it. */
  unseen?: boolean;
  /** 0: the task's owner hasn't decided yet, 1: rewarded, -1: rejected. */
  like_flag: number;
}

/** A code that can be redeemed for a membership card, once. */
export interface CardCode {
  code: string;
  /** 1 silver, 2 gold, 3 black. */
  grade: 1 | 2 | 3;
  /** The member who may give the card away. */
  from?: string;
  created_at: number;
  /** The id of the member who has redeemed the code. */
  used?: string;
  /** The phone number that the code was given to. */
  mobile?: string;
  reclaimed?: boolean;
}

export type ReviewKind =
  | 'application'
  | 'profile'
  | 'nickname'
  | 'avatar'
  | 'certificate'
  | 'party'
  | 'task'
  | 'club name'
  | 'club task'
  | 'proof'
  | 'entry'
  | 'identity'
  | 'visit';

/** A request that the staff has to decide. */
export interface Review {
  id: string;
  kind: ReviewKind;
  /** The member who is told whether the staff has approved the request. */
  user: string;
  /** The id of what is reviewed: a member, a party, a task, a submission. */
  subject: string;
  /** Some kinds of review store the new values here, others the old ones, which a refusal restores. */
  wanted: object;
  created_at: number;
  /** The review is never approved automatically: it waits until somebody decides. */
  held?: boolean;
}

/** A coupon pays for one person at a place. */
export interface Coupon {
  id: string;
  merchant: string;
}

/** A visit that a member has booked. Money in yuan, the time in seconds. */
export interface Reservation {
  id: string;
  user: string;
  merchant: string;
  name: string;
  num: number;
  time: number;
  paid: number;
  unpaid: number;
  /** The status of the reservation: 1 being confirmed, 2 confirmed, 4 cancelled. */
  status: number;
  coupon?: Coupon;
}

export interface Order {
  id: string;
  user: string;
  channel: string;
  card?: 'quick' | 'mask';
  /**
   * `visit` is a reservation that is made once the order is paid. `rest` is the id of an existing
   * reservation, of which the order pays the rest.
   */
  visit?: LifestyleReservation;
  rest?: string;
  money: number;
  diamonds: number;
  result: 'pending' | 'success' | 'cancel';
  remain_diamond?: number;
  created_at: number;
}

export interface Withdrawal {
  id: string;
  user: string;
  ticket: number;
  money: number;
  /** Milliseconds. */
  created_at: number;
  /** Whether the bank has paid the money out; `undefined` until it reports that. */
  result?: 'paid' | 'fail';
}

/** A film in the competition. */
export interface Entry {
  id: string;
  user: string;
  file: string;
  likes: Record<string, number>;
  /** How many of the likes were given privately: those don't count in the ranking. */
  quiet?: number;
  /** Members who have hidden that they like the film. */
  masked: string[];
  created_at: number;
  /** 1: the staff still has to look at the film, -1: the staff has taken it down. */
  unapproved?: 1 | -1;
  /** When the member's newest film was approved. */
  changed_at?: number;
}

export interface Competition {
  id: number;
  created_at: number;
  end_time: number;
  /** After the competition's end: the leading entry, and until when it must keep the lead to win. */
  defence?: { entry: string; until: number };
  /** The winner has been announced in the world channel. */
  crowned?: boolean;
  /** The entries of the competition, by member id. */
  entries: Record<string, Entry>;
}

/** The member `from` claims to have invited the member `to`. `status`: 0 waits, 1 confirmed, -1 refused. */
export interface Introduction {
  id: string;
  from: string;
  to: string;
  status: 0 | 1 | -1;
  /** The diamonds that the invited friend has bought since. */
  bought?: number;
  /** How often the inviting member has taken each reward, by its type. */
  taken?: Record<string, number>;
}

export interface Questionnaire {
  id: string;
  user: string;
  /** The yuan that the best guessers share. */
  money: number;
  /**
   * The author's answers, by the question's number. `guesses` holds the answers of each member who took part.
   */
  answers: Record<string, number>;
  guesses: Record<string, Record<string, number>>;
  expires_at: number;
  over?: boolean;
}

export interface AnimalBet {
  user: string;
  note_detail: string;
  /** The level of the prize that the bet has won, known after the draw. */
  prize?: number;
  income?: number;
}

/** The animal raffle: members bet on the five animals that are drawn every evening. */
export interface AnimalGame {
  pool: number;
  /** The time of the next draw of the animal raffle. */
  draw_at: number;
  /** The `draw_at` of the last draw that the world channel was reminded of. */
  reminded?: number;
  bets: AnimalBet[];
  /** The past draws of the animal raffle, the oldest first. */
  draws: { id: string; add_time: string; win_string: string; poolchange: number; bets: AnimalBet[] }[];
}
