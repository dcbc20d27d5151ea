/**
 * What the phone keeps between two runs of the app: under which key, in which form, what counts without it, and whose
 * it is. A text that makes no sense counts as none. Phones hold these keys and forms already: they never change.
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
import type { RemindSwitches } from '../models/remindSwitches';
import { keyValue } from '../platform/keyValue';
import { type Enqueue, serialQueue } from '../utils/serialQueue';
import type { CustomEndPoint } from './config';
import type { EventConfig } from './eventConfig';
import { withRoom } from './fullStore';
import { session } from './session';

// ── Forms ───────────────────────────────────────────────────────────────────────────────────────────────────

interface Form<Value> {
  /** Nothing for a text that nobody can have meant. */
  read(text: string): Value | undefined;
  write(value: Value): string;
}

const text: Form<string> = { read: (stored) => stored || undefined, write: String };

/** A time, a place or a count. */
const number: Form<number> = {
  read: (stored) => (/^\d+(\.\d+)?$/.test(stored) ? Number(stored) : undefined),
  write: String,
};

/** `mark` is how a yes was always written. */
const yes = (mark: '1' | 'true' = '1'): Form<boolean> => ({
  read: (stored) => !['', '0', 'false'].includes(stored),
  write: (is) => (is ? mark : '0'),
});

const oneOf = <Value extends string>(...values: Value[]): Form<Value> => ({
  read: (stored) => values.find((value) => value === stored),
  write: String,
});

/** A list with holes would end the page that draws it. */
const isWhole = (value: unknown): boolean =>
  typeof value !== 'object' ||
  value === null ||
  Object.values(value).every((item) => (item !== null || !Array.isArray(value)) && isWhole(item));

const json: Form<unknown> = {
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

/** What stands in `like` must be there, and of that kind. */
const record = <Value extends object>(like: Partial<Value> = {}): Form<Value> => ({
  read(stored) {
    const value = json.read(stored) as Value | undefined;
    const fits = (name: string) => isSameKind(value![name as keyof Value], like[name as keyof Value]);
    return isSameKind(value, {}) && isWhole(value) && Object.keys(like).every(fits) ? value : undefined;
  },
  write: JSON.stringify,
});

/** Says whose it is: a phone too full to forget it shows it to nobody else. Earlier versions didn't say. */
function own<Value extends object>({ read, write }: Form<Value>): Form<Value> {
  const me = () => session.selfStore.userInfo?.id;
  return {
    read(stored) {
      const value: (Value & { member?: string }) | undefined = read(stored);
      const isOthers = value?.member && me() && value.member !== me();
      return isOthers ? undefined : value;
    },
    write: (value) => write({ ...value, member: me() }),
  };
}

// ── Whose it is ─────────────────────────────────────────────────────────────────────────────────────────────

/** Where changes wait for each other, by the key of what they change. */
const turns = new Map<string, Enqueue>();

export class Kept<Value, Without> {
  constructor(
    readonly key: string,
    private readonly form: Form<Value>,
    private readonly without: Without,
  ) {}

  /** Fails when the phone can't read it. */
  async read(): Promise<Value | Without> {
    const stored = await keyValue.get(this.key);
    return (stored === null ? undefined : this.form.read(stored)) ?? this.without;
  }

  /** What the phone can't read counts as none: Android gives no text back that has grown beyond 2 MB. */
  get = (): Promise<Value | Without> =>
    (turns.get(this.key)?.(() => this.read()) ?? this.read()).catch(() => this.without);

  private write = (value: Value, quietly: boolean): Promise<void> =>
    withRoom(() => keyValue.set(this.key, this.form.write(value)), quietly);
  set = (value: Value): Promise<void> => this.write(value, false);
  /** For what is known without it as well: no work fails because the phone has no room for a copy. */
  note = (value: Value): Promise<void> => this.write(value, true).catch(() => {});
  remove = (): Promise<void> => keyValue.remove(this.key);
  /** For what does little harm if it stays: a full phone can't even forget. */
  forget = (): Promise<void> => this.remove().catch(() => {});

  /** One change after the other: each begins with what the one before it has left. The same value isn't written. */
  change(how: (value: Value | Without) => Value | Without): Promise<void> {
    const inTurn = turns.get(this.key) ?? serialQueue();
    turns.set(this.key, inTurn);
    return inTurn(async () => {
      const value = await this.read();
      const next = how(value);
      if (next !== value) await this.set(next as Value);
    });
  }
}

const ofPhone = <Value, Without = undefined>(key: string, form: Form<Value>, without?: Without) =>
  new Kept(key, form, without as Without);

/** Whoever is signed in when it is called has it, and finds it again when she comes back. */
const ofMember =
  <Value, Without = undefined, Of extends string[] = []>(
    keyOf: (id: string | undefined, ...of: Of) => string,
    form: Form<Value>,
    without?: Without,
  ) =>
  (...of: Of) =>
    new Kept(keyOf(session.selfStore.userInfo?.id, ...of), form, without as Without);

/** Nobody's name stands on it: it goes when the member signs out. */
const loginKeys: string[] = [];
const draftKey = 'draft@';
function ofLogin<Value, Without = undefined>(key: string, form: Form<Value>, without?: Without) {
  loginKeys.push(key);
  return ofPhone(key, form, without);
}

export const kept = {
  // The build and its service
  runtimeEnv: ofPhone('runtimeEnv', number),
  endPoints: ofPhone('customizedEndPointKey', record<Partial<CustomEndPoint>>()),
  isOpeningCounted: ofPhone('isTrackOpenApp', yes('true'), false),
  readChangeLog: ofPhone('changelog_version', text),
  keepsEdition: (bundleId: string) => ofPhone(`isCheck#${bundleId}`, yes('true'), false),
  crash: ofPhone('crash_errorLog', text),
  isCrashWaiting: ofPhone('crash_needUploadErrorLog', yes('true'), false),
  lastRestart: ofPhone('crash_lastRestart', number, 0),

  // The phone, whoever uses it
  databaseName: ofPhone('databaseName', text, 'corvida_data.db'),
  areChatsLost: ofPhone('areChatsLost', yes(), false),
  /** Not settled yet; each names its member. */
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
  /** What the service answered, for times without a network. */
  answer: (key: string) => ofPhone(key, json),
  /** The newest first. Its key goes with theirs. */
  answerSizes: ofPhone('apiCacheSizes', record<{ list: { key: string; size: number }[] }>({ list: [] })),
  news: (key: string) => ofPhone(key, record()),
  /** The day and the member to whom it was shown last. */
  posterShown: ofPhone('activityPopUpRecord', text),
  starShown: ofPhone('===GlamourStar===PopupRecord===', text),
  invitationOffered: ofPhone('inviteBoyAlert', text),

  // The login
  /** Where earlier versions kept it in the clear. */
  token: ofLogin('token', text),
  friends: ofLogin('friendsList', own(record<FriendList>({ list: [] }))),
  clubs: ofLogin('clubList', own(record<StoredClubs>({ list: [], found_list: [] }))),
  parties: ofLogin('partyChatList', own(record<{ list: ListedParty[] }>({ list: [] }))),
  /** Requests that may have done their work unheard. */
  lostAnswers: ofLogin('lostAnswers', record<{ list: string[] }>({ list: [] }), { list: [] }),
  isWelcomeDue: ofLogin('isShowStarUseDialog', yes(), false),

  /** The newest club and party that she has seen, in the service's seconds. */
  clubsSeen: ofLogin('unReadNewClubTime', number),
  partiesSeen: ofLogin('unReadNewPartyTime', number),

  // The member
  /** What she has begun to write in a chat. It goes when she signs out. */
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
  placesSearched: (id: string) =>
    ofPhone(`historyRecords${id}`, record<{ history: string[] }>({ history: [] })),
  /** "1" men, "0" women, "2" both; a man's choice and a woman's have keys of their own. */
  womanLooksFor: ofMember((id) => `girlLookUserlist_${id}`, oneOf('0', '1', '2')),
  manLooksFor: ofMember((id) => `lookUserlist_${id}`, oneOf('0', '1', '2')),
  /** What she has changed of her profile waits for the staff. */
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
  /** How the call that goes on would stand in the chat if the app ended now. */
  call: ofMember(
    (id) => `call@${id}`,
    record<NonNullable<EventConfig['videoCallCloseEvent']>>({ sessionId: '' }),
  ),
  /** Who says that he brought her here; not answered yet. */
  introductions: ofMember((id) => `introductions@${id}`, record<{ list: IntroduceRequest[] }>({ list: [] }), {
    list: [],
  }),
  /** Whether a new profile picture is paid for, as `PictureDue` says. */
  isPictureDue: ofMember((id) => `avatarPaid@${id}`, number, 0),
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

const isAnswer = (key: string) => key.includes('apiCache');

/** Everything that `kept.answer` holds, whoever asked. */
export const forgetAnswers = (): Promise<void> => forget(isAnswer);

/** The member has signed out. */
export async function forgetLogin(): Promise<void> {
  await keyValue.remove(...loginKeys);
  await forget((key) => isAnswer(key) || key.startsWith(draftKey));
}
