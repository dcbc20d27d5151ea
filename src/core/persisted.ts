/**
 * Everything that the app keeps in the phone's key-value store: its key, its format, its default, and whose
 * it is. A stored text that can't be read counts as missing. Phones hold these keys and formats already: they
 * never change.
 */
import type { Announced, GiftDots, MainBubble } from '../models/badges';
import type { Written } from '../models/chat/written';
import type { ClubAdventureGameInfo } from '../models/club/adventureGame';
import type { StoredClubs } from '../models/club/ClubInfo';
import type { TaskProtection } from '../models/club/ClubTask';
import type { FriendList } from '../models/friend';
import type { IntroduceRequest } from '../models/introduction';
import type { ListedParty } from '../models/party/PartyChatInfo';
import type { Payment } from '../models/payment';
import type { RemindSwitch, RemindSwitches } from '../models/remindSwitches';
import { keyValue } from '../platform/keyValue';
import { withFreeSpace } from './diskSpace';
import type { EventConfig } from './eventConfig';
import { type Enqueue, serialQueue } from './serialQueue';
import { ownId } from './session';

// ── Formats of the stored values ────────────────────────────────────────────────────────────────────────────

interface Format<Value> {
  /** Returns `undefined` for a text that isn't valid. */
  read(text: string): Value | undefined;
  write(value: Value): string;
}

const text: Format<string> = { read: (stored) => stored || undefined, write: String };

const number: Format<number> = {
  read: (stored) => (/^\d+(\.\d+)?$/.test(stored) ? Number(stored) : undefined),
  write: String,
};

/** The format of a flag. `mark` is the text that has always been stored for `true`. */
const yes = (mark: '1' | 'true' = '1'): Format<boolean> => ({
  read: (stored) => !['', '0', 'false'].includes(stored),
  write: (is) => (is ? mark : '0'),
});

const oneOf = <Value extends string>(...values: Value[]): Format<Value> => ({
  read: (stored) => values.find((value) => value === stored),
  write: String,
});

/** Whether no array in the value holds a null, which would crash the page that renders it. */
const isWhole = (value: unknown): boolean =>
  typeof value !== 'object' ||
  value === null ||
  Object.values(value).every((item) => (item !== null || !Array.isArray(value)) && isWhole(item));

const json: Format<unknown> = {
  read(stored) {
    try {
      return JSON.parse(stored) ?? undefined;
    } catch {
      return undefined;
    }
  },
  write: JSON.stringify,
};

const isSameKind = (one: unknown, other: unknown) =>
  typeof one === typeof other && Array.isArray(one) === Array.isArray(other);

/** A JSON object. Each field of `like` must be there, with a value of the same type. */
const record = <Value extends object>(like: Partial<Value> = {}): Format<Value> => ({
  read(stored) {
    const value = json.read(stored) as Value | undefined;
    const fits = (name: string) => isSameKind(value![name as keyof Value], like[name as keyof Value]);
    return isSameKind(value, {}) && isWhole(value) && Object.keys(like).every(fits) ? value : undefined;
  },
  write: JSON.stringify,
});

/**
 * Stores the member's id with the value: if a full phone can't delete it at sign-out, no other member sees
 * it. Earlier versions stored no id.
 */
function own<Value extends object>({ read, write }: Format<Value>): Format<Value> {
  return {
    read(stored) {
      const value: (Value & { member?: string }) | undefined = read(stored);
      const isOthers = value?.member && ownId() && value.member !== ownId();
      return isOthers ? undefined : value;
    },
    write: (value) => write({ ...value, member: ownId() }),
  };
}

// ── Owners of the stored values ─────────────────────────────────────────────────────────────────────────────

/** The queue in which the changes of each key wait for one another. */
const queues = new Map<string, Enqueue>();

export class Persisted<Value, Fallback> {
  constructor(
    readonly key: string,
    private readonly format: Format<Value>,
    private readonly fallback: Fallback,
  ) {}

  /** Rejects when the phone can't read the value. */
  async read(): Promise<Value | Fallback> {
    const stored = await keyValue.get(this.key);
    return (stored === null ? undefined : this.format.read(stored)) ?? this.fallback;
  }

  /**
   * Like `read`, but a value that the phone can't read counts as missing: Android returns no text that has
   * grown beyond 2 MB.
   */
  get = (): Promise<Value | Fallback> =>
    (queues.get(this.key)?.(() => this.read()) ?? this.read()).catch(() => this.fallback);

  private write = (value: Value, quietly: boolean): Promise<void> =>
    withFreeSpace(() => keyValue.set(this.key, this.format.write(value)), quietly);
  set = (value: Value): Promise<void> => this.write(value, false);
  /** Like `set`, but never rejects: for values that the app can do without when the phone is full. */
  trySet = (value: Value): Promise<void> => this.write(value, true).catch(() => {});
  remove = (): Promise<void> => keyValue.remove(this.key);
  /** Like `remove`, but never rejects: for values that do little harm if a full phone can't delete them. */
  tryRemove = (): Promise<void> => this.remove().catch(() => {});

  /**
   * Changes the value. Changes wait for one another, and each gets the result of the one before. When `how`
   * returns the same value, nothing is written.
   */
  change(how: (value: Value | Fallback) => Value | Fallback): Promise<void> {
    const inTurn = queues.get(this.key) ?? serialQueue();
    queues.set(this.key, inTurn);
    return inTurn(async () => {
      const value = await this.read();
      const next = how(value);
      if (next !== value) await this.set(next as Value);
    });
  }
}

const ofPhone = <Value, Fallback = undefined>(key: string, format: Format<Value>, fallback?: Fallback) =>
  new Persisted(key, format, fallback as Fallback);

/**
 * A value of the member who is signed in when the function is called. It stays when she signs out, unless it
 * is the draft of a message.
 */
const ofMember =
  <Value, Fallback = undefined, Of extends string[] = []>(
    keyOf: (id: string | undefined, ...of: Of) => string,
    format: Format<Value>,
    fallback?: Fallback,
  ) =>
  (...of: Of) =>
    new Persisted(keyOf(ownId(), ...of), format, fallback as Fallback);

/** Keys without a member's id. Their values are deleted when the member signs out. */
const loginKeys: string[] = [];
const draftKey = 'draft@';
function ofLogin<Value, Fallback = undefined>(key: string, format: Format<Value>, fallback?: Fallback) {
  loginKeys.push(key);
  return ofPhone(key, format, fallback);
}

/** The addresses that a tester has set. */
export interface CustomEndPoint {
  php: string;
  socket: string;
  web: string;
}

export const persisted = {
  // Values of this build and its service
  runtimeEnv: ofPhone('runtimeEnv', number),
  endPoints: ofPhone('customizedEndPointKey', record<Partial<CustomEndPoint>>()),
  isOpeningCounted: ofPhone('isTrackOpenApp', yes('true'), false),
  readChangeLog: ofPhone('changelog_version', text),
  keepsEdition: (bundleId: string) => ofPhone(`isCheck#${bundleId}`, yes('true'), false),
  crash: ofPhone('crash_errorLog', text),
  isCrashWaiting: ofPhone('crash_needUploadErrorLog', yes('true'), false),
  lastRestart: ofPhone('crash_lastRestart', number, 0),

  // Values of the phone, whoever is signed in
  databaseName: ofPhone('databaseName', text, 'corvida_data.db'),
  areChatsLost: ofPhone('areChatsLost', yes(), false),
  /** Payments whose outcome is still open; each names its member. */
  payments: ofPhone('payments', record<{ list: Payment[] }>({ list: [] }), { list: [] }),
  lang: ofPhone('lang', oneOf('zh', 'en')),
  permissionsExplained: ofPhone('permissionDialog', yes(), false),
  notificationAsked: ofPhone('notificationDialog', number),
  locationAsked: ofPhone('locationDialog', number),
  supportMessages: ofPhone('deviceHyphennateBubble', number, 0),
  frameExpiry: (type: number) => ofPhone(`lastCheckAvatarFrameOvertime#${type}`, number),
  lifestyleTabs: ofPhone('localLifestyleModular', text),
  worldChatPlace: ofPhone('worldChatCurPos', number),
  worldChatUpdated: ofPhone('_getWorldChatUpdateMsgTime', number),
  newsVersion: ofPhone('reddotCacheVersion', text),
  /** A cached response of the service, for times without a network. */
  cachedResponse: (key: string) => ofPhone(key, json),
  /**
   * The sizes of the cached responses, the newest first. Deleted together with them, as its key also begins
   * with `apiCache`.
   */
  cachedSizes: ofPhone('apiCacheSizes', record<{ list: { key: string; size: number }[] }>({ list: [] })),
  news: (key: string) => ofPhone(key, record()),
  /** The day on which the competition's poster was last shown, and the id of the member who saw it. */
  posterShown: ofPhone('activityPopUpRecord', text),
  starShown: ofPhone('===GlamourStar===PopupRecord===', text),
  invitationOffered: ofPhone('inviteBoyAlert', text),

  // Values that are deleted when the member signs out
  /** Earlier versions stored the token here, unencrypted. */
  token: ofLogin('token', text),
  friends: ofLogin('friendsList', own(record<FriendList>({ list: [] }))),
  clubs: ofLogin('clubList', own(record<StoredClubs>({ list: [], found_list: [] }))),
  parties: ofLogin('partyChatList', own(record<{ list: ListedParty[] }>({ list: [] }))),
  /** Requests that may have worked, although their response got lost. */
  lostResponses: ofLogin('lostAnswers', record<{ list: string[] }>({ list: [] }), { list: [] }),
  /** The chat for which the camera is open. */
  photoFor: ofLogin('photoFor', text),
  isWelcomeDue: ofLogin('isShowStarUseDialog', yes(), false),

  /** When the member last opened the lists of clubs and parties, in seconds of the service's clock. */
  clubsSeen: ofLogin('unReadNewClubTime', number),
  partiesSeen: ofLogin('unReadNewPartyTime', number),

  // Values of one member: all but her drafts stay when she signs out
  /** The text that the member has begun to write in a chat. It is deleted when she signs out. */
  draft: ofMember(
    (id, chat: string) => `${draftKey}${id}@${chat}`,
    record<Written>({ text: '', mentions: [] }),
  ),
  badges: ofMember((id) => `mainBubble@${id}`, record<Partial<MainBubble>>()),
  hasSeenInvitations: ofMember((id) => `clickInvitePrize@${id}`, number, 0),
  hasSeenSettings: ofMember((id) => `clickSetInfo@${id}`, number, 0),
  newClub: ofMember((id) => `unReadNewClub@${id}`, record<Announced>()),
  newLifestyle: ofMember((id) => `unReadLifeStyle@${id}`, record<Announced>()),
  giftDots: ofMember((id) => `${id}_gift_red_badge`, record<GiftDots>()),
  remindSwitches: ofMember((id) => `local_switch_${id}`, record<RemindSwitches>()),
  /**
   * For each kind of payment: the price at which the member ticked "Don't show again" in the question before
   * it. A higher price brings the question back.
   */
  agreedPrices: ofMember(
    (id) => `agreedPrices@${id}`,
    record<Partial<Record<RemindSwitch, number>>>(),
    {} as Partial<Record<RemindSwitch, number>>,
  ),
  placesSearched: (id: string) =>
    ofPhone(`historyRecords${id}`, record<{ history: string[] }>({ history: [] })),
  /** Whom a woman wants to see: "1" men, "0" women, "2" both. A man's choice has a key of its own. */
  womanLooksFor: ofMember((id) => `girlLookUserlist_${id}`, oneOf('0', '1', '2')),
  manLooksFor: ofMember((id) => `lookUserlist_${id}`, oneOf('0', '1', '2')),
  /** Whether changes of the member's profile wait for their review. */
  isProfileWaiting: ofMember((id) => `profileWaits@${id}`, yes(), false),
  hasNewMembers: ofMember((id) => `flag_new@${id}`, yes(), false),
  newMembersSince: ofMember((id) => `hasNewGirlTime@${id}`, number),
  areRowsFilled: ofMember((id) => `privateChatHistoryDao20190103@${id}`, yes('true'), false),
  lastBlackCard: ofMember((id) => `lastBlackCardOpenTime${id}`, number, 0),
  takesCoupon: ofMember((id) => `couponChecked_${id}`, yes()),
  hasTried: ofMember((id, what: string) => what + id, yes('true'), false),
  hasSeenCompetitionRules: ofMember((id) => `playNew${id}`, yes(), false),
  hasSharedEntry: ofMember((id) => `showPopOver${id}`, yes(), false),
  likesEntriesUnasked: ofMember((id) => `worldCompetitionPraiseNotShowModal${id}`, yes(), false),
  isProofRewardRefused: ofMember((id) => `isShowPersonTaskPraiseConfirm_${id}`, yes(), false),
  /** The current call. If the app ends during the call, its next start records the call in the chat. */
  call: ofMember(
    (id) => `call@${id}`,
    record<NonNullable<EventConfig['videoCallCloseEvent']>>({ sessionId: '' }),
  ),
  /** Members who say that they invited the signed-in member to the app: she has yet to confirm it. */
  introductions: ofMember((id) => `introductions@${id}`, record<{ list: IntroduceRequest[] }>({ list: [] }), {
    list: [],
  }),
  /** The state of the payment for a new profile picture, a `PictureDue`; 0 if no such payment is open. */
  pictureDue: ofMember((id) => `avatarPaid@${id}`, number, 0),
  /** The diamonds that the member had before that payment. */
  diamondsBeforePicture: ofMember((id) => `avatarPaidFrom@${id}`, number),
  hasFreeGame: ofMember((id) => `freeGameKey@${id}`, yes(), true),
  closedTask: ofMember((id, club: string) => `lastOffClubTaskId@${id}@${club}`, text),
  taskProtection: ofMember(
    (id, club: string) => `lastClubTaskNewProtection@${id}@${club}`,
    record<TaskProtection>(),
  ),
  game: ofMember(
    (id, club: string) => `lastClubAdventureGameKey@${id}@${club}`,
    record<{ start: ClubAdventureGameInfo | null; endGameId: string }>(),
  ),
};

const forget = async (isOne: (key: string) => boolean): Promise<void> =>
  keyValue.remove(...(await keyValue.keys()).filter(isOne));

const isCachedResponse = (key: string) => key.includes('apiCache');

/** Deletes the cached responses of all members. */
export const deleteCachedResponses = (): Promise<void> => forget(isCachedResponse);

/** Deletes what must not outlive the sign-out of a member. */
export async function forgetLogin(): Promise<void> {
  await keyValue.remove(...loginKeys);
  await forget((key) => isCachedResponse(key) || key.startsWith(draftKey));
}
