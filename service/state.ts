import type { FileType } from '../src/core/enums';
import type { AvatarFrame, Gender, RegisterInfo, SelfInfo } from '../src/models/user';
import type {
  AnimalGame,
  CardCode,
  Club,
  ClubRequest,
  ClubSubmission,
  Competition,
  Coupon,
  FriendRequest,
  Game,
  GiftRecord,
  Introduction,
  Notice,
  Order,
  Packet,
  Party,
  PersonalTask,
  Post,
  PostNotice,
  Questionnaire,
  Reservation,
  Review,
  Withdrawal,
  WorldItem,
} from './records';
import type { Conversation } from './support';

/** Everything that the service keeps, as one plain object that is saved as JSON. */

export interface Member {
  id: string;
  area_code: string;
  mobile: string;
  /** Salted hash; an account made by an SMS code has none until its owner sets one. */
  password?: string;
  /** The token of the newest sign-in. All earlier ones are invalid. */
  token?: string;
  /** The reason, while the account is closed. */
  banned?: string;
  /** The account of the customer service: everybody may write to it, and it to everybody. */
  assistant?: true;
  /** When the member's last connection ended, in milliseconds. */
  seen?: number;
  /** What a developer can try with this seeded member. */
  note?: string;
  info: MemberInfo;
  coupons?: Coupon[];
  /** Files of the sticker collection. */
  stickers?: string[];
  /** When the member last shared a packet. This and the next two raise the rate in `rates.ts`. */
  shared_at?: number;
  fans?: number;
  follows?: boolean;
  /** The account that withdrawals are paid to. */
  payout?: { alipay_account?: string; true_name?: string; identified?: boolean; identity?: string };
  /** The recommended members whom a new man has liked (1) or passed (-1), by id. */
  judged?: Record<string, 1 | -1>;
  register: Required<Omit<RegisterInfo, 'gender'>>;
}

/** What a member knows about itself; other members see a part of it. */
export interface MemberInfo extends Omit<SelfInfo, 'id' | 'mobile' | 'area_code' | 'flag_password'> {
  /** Without the service's own address, which may change between two starts. */
  avatar: string;
  gender: Gender | null;
  avatar_frame: AvatarFrame;
  diamond: number;
  ticket: number;
  total_ticket: number;
  flag_check: -1 | 0 | 1 | 2;
  register_steps: { step: number }[];
  language: string;
  /** Whatever else the client stores here for itself. */
  [field: string]: unknown;
}

export interface SmsCode {
  area_code: string;
  mobile: string;
  /** 2 password reset, 3 payment account, 4 sign-in. */
  type: number;
  code: string;
  at: number;
  tries: number;
  /** When the right code was entered; a password reset needs that first. */
  checkedAt?: number;
  used?: boolean;
}

/** An event that its receiver hasn't acknowledged. */
export interface Waiting {
  id: number;
  event: string;
  data: unknown;
  /** Milliseconds; the time that batches carry. */
  at: number;
  /** The batches that must still deliver the event when the member connects again. */
  batches: string[];
}

export interface PrivateMessage {
  id: string;
  type: number;
  from: string;
  to: string;
  text: string;
  at: number;
}

/** A file that a member sends, or has sent. */
export interface StoredFile {
  id: string;
  owner: string;
  type: FileType;
  /** The name of its bytes in the vault. */
  name: string;
  /** A seeded picture has an address instead of bytes. */
  drawn?: string;
  /** An upload must carry this signature, which proves that the sender has asked for this slot. */
  signature: string;
  width?: number;
  height?: number;
  duration?: number;
  /** The file of a film's poster. */
  poster?: string;
  arrived?: boolean;
}

/** One side of a friendship: each of the two pins and mutes for itself. */
export interface Friendship {
  flag_top: 0 | 1;
  flag_mask: 0 | 1;
  since: number;
}

export interface State {
  /** Raised when saved files no longer fit, or when everybody needs something new in the seeded world. */
  format: number;
  /** The service's address at its last start, which saved messages contain in links to files. */
  url: string;
  /** The newest id given out. It outlives a reset: clients remember the ids of events. */
  lastId: number;
  lastMember: number;
  members: Record<string, Member>;
  codes: SmsCode[];
  friends: Record<string, Record<string, Friendship>>;
  /** The ids of the members whom each member has blocked, by member id. */
  blocks: Record<string, string[]>;
  /** The key is made of sender, receiver, kind and id. */
  messages: Record<string, PrivateMessage>;
  waiting: Record<string, Record<string, Waiting>>;
  files: Record<string, StoredFile>;
  /** The ids of the files in each member's album, the newest first. */
  albums: Record<string, string[]>;
  clubs: Record<string, Club>;
  clubRequests: Record<string, ClubRequest>;
  gifts: Record<string, GiftRecord>;
  friendRequests: Record<string, FriendRequest>;
  packets: Record<string, Packet>;
  parties: Record<string, Party>;
  posts: Record<string, Post>;
  postNotices: PostNotice[];
  notices: Notice[];
  clubSubmissions: Record<string, ClubSubmission>;
  /** The daily tasks that owners have written, by club and day. */
  clubTasks: Record<string, { content_type: FileType; content: string }>;
  games: Record<string, Game>;
  personalTasks: Record<string, PersonalTask>;
  reviews: Record<string, Review>;
  cards: Record<string, CardCode>;
  orders: Record<string, Order>;
  withdrawals: Withdrawal[];
  reservations: Reservation[];
  /** The members who want to go to a place, by the place's id. */
  wanted: Record<string, string[]>;
  introductions: Introduction[];
  questionnaires: Record<string, Questionnaire>;
  /**
   * The questionnaire that each member is writing, by member id. `guessing` has the id of the one that the
   * member is answering.
   */
  drafts: Record<string, { answers: Record<string, number>; skipped: number[] }>;
  guessing: Record<string, string>;
  competition: Competition;
  animals: AnimalGame;
  /** Conversations with the customer service, by member or device. */
  support: Record<string, Conversation>;
  world: WorldItem[];
  /** The next position in the world channel. It only grows: phones skip positions that they know. */
  worldNext: number;
}

export const emptyState = (): State => ({
  format: 15,
  url: '',
  lastId: 0,
  lastMember: 10_000,
  members: {},
  codes: [],
  friends: {},
  blocks: {},
  messages: {},
  waiting: {},
  files: {},
  albums: {},
  clubs: {},
  clubRequests: {},
  gifts: {},
  friendRequests: {},
  packets: {},
  parties: {},
  posts: {},
  postNotices: [],
  notices: [],
  clubSubmissions: {},
  clubTasks: {},
  games: {},
  personalTasks: {},
  reviews: {},
  cards: {},
  orders: {},
  withdrawals: [],
  reservations: [],
  wanted: {},
  introductions: [],
  questionnaires: {},
  drafts: {},
  guessing: {},
  competition: { id: 0, created_at: 0, end_time: 0, entries: {} },
  animals: { pool: 0, draw_at: 0, bets: [], draws: [] },
  support: {},
  world: [],
  worldNext: 0,
});
