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

/** The state of the service: one plain object, which is saved as JSON. */

export interface Member {
  id: string;
  area_code: string;
  mobile: string;
  /** A salted hash. Accounts are created without a password. */
  password?: string;
  /** The token of the newest sign-in. All earlier ones are invalid. */
  token?: string;
  /** The reason why the account is closed. `undefined` if it is open. */
  banned?: string;
  /** Marks the account of the customer service, with which all members can exchange messages. */
  assistant?: true;
  /** When the member's last connection ended, in milliseconds. */
  seen?: number;
  /** What a developer can try with this seeded member. */
  note?: string;
  info: MemberInfo;
  coupons?: Coupon[];
  /** The files of the member's sticker collection. */
  stickers?: string[];
  /** When the member last shared a packet outside the app. */
  shared_at?: number;
  /** How often people outside the app have liked what the member shared. */
  fans?: number;
  /** Whether the member follows Corvida on Instagram. */
  follows?: boolean;
  /** The account that withdrawals are paid to. */
  payout?: { alipay_account?: string; true_name?: string; identified?: boolean; identity?: string };
  /** The recommended members whom a new man has liked (1) or passed (-1), by id. */
  judged?: Record<string, 1 | -1>;
  register: Required<Omit<RegisterInfo, 'gender'>>;
}

/** A member's own record. Other members see only a part of it. */
export interface MemberInfo extends Omit<SelfInfo, 'id' | 'mobile' | 'area_code' | 'flag_password'> {
  /** The path of the picture, without the service's address, which can change at each start. */
  avatar: string;
  gender: Gender | null;
  avatar_frame: AvatarFrame;
  diamond: number;
  ticket: number;
  total_ticket: number;
  flag_check: -1 | 0 | 1 | 2;
  register_steps: { step: number }[];
  language: string;
  /** Other fields: those that only the client uses, and those of single features of the service. */
  [field: string]: unknown;
}

export interface SmsCode {
  area_code: string;
  mobile: string;
  /** What the SMS code is for: 2 password reset, 3 payment account, 4 sign-in. */
  type: number;
  code: string;
  at: number;
  tries: number;
  /** When the right code was entered. A password reset needs that first. */
  checkedAt?: number;
  used?: boolean;
}

/** An event that its receiver hasn't acknowledged. */
export interface Waiting {
  id: number;
  event: string;
  data: unknown;
  /** When the event was sent, in milliseconds. */
  at: number;
  /** The batches (see `post.ts`) in which the event must still be sent when the member connects again. */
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

/** A file that a member is uploading or has uploaded. */
export interface StoredFile {
  id: string;
  owner: string;
  type: FileType;
  /** The file's name in the vault. */
  name: string;
  /** The path of a seeded picture, which is drawn on request. */
  drawn?: string;
  /** An upload must contain this signature, so that nobody else can send the file. */
  signature: string;
  width?: number;
  height?: number;
  duration?: number;
  /** The id of a video's preview picture. */
  poster?: string;
  arrived?: boolean;
}

/** One side of a friendship: each friend pins and mutes the chat for himself. */
export interface Friendship {
  flag_top: 0 | 1;
  flag_mask: 0 | 1;
  since: number;
}

export interface State {
  /** The version of the saved state. Raise it when types or seeds change: the service ignores older files. */
  format: number;
  /** The service's address at its last start. Saved messages contain it in links to files. */
  url: string;
  /** The newest id. It survives a reset: clients ignore events whose ids they know. */
  lastId: number;
  lastMember: number;
  members: Record<string, Member>;
  codes: SmsCode[];
  friends: Record<string, Record<string, Friendship>>;
  /** The ids of the members whom each member has blocked, by member id. */
  blocks: Record<string, string[]>;
  /** All private messages. Their keys are made of sender, receiver, kind and id. */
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
  /** The next position in the world channel. It survives a reset: phones ignore positions that they know. */
  worldNext: number;
}

export const emptyState = (): State => ({
  format: 17,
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
