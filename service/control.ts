import { randomUUID } from 'node:crypto';
import { Flag } from '../src/core/enums';
import type { SocketStatus } from '../src/models/chat';
import { decideNow } from './applications';
import { endSignIn } from './areas/account';
import { activate, cardsGiven, giveCards, isUnused, newCard } from './areas/cards';
import { payCommission } from './areas/invites';
import { grantCoupon } from './areas/lifestyle';
import { settlePayout } from './areas/payouts';
import type { Backend, Report, Settings } from './backend';
import { sendPrivate } from './chat/private';
import { markWorldItem } from './chat/world';
import { clubOf } from './clubs';
import { doWhatIsDue } from './due';
import type { Fault, Faults } from './faults';
import type { CardCode, Club, Review } from './records';
import { Refusal } from './refusal';
import { decideReview } from './reviews';
import { checkPassword } from './secrets';
import { seedPassword } from './seed/people';
import { seedWorld } from './seed/world';
import type { MemberInfo, State } from './state';
import { answerVisitor } from './support';

export type SocketAction =
  'cut' | 'end' | 'refuse' | 'accept' | 'repeat' | 'swap' | 'lose-request' | 'lose-answer';

type Change = Partial<MemberInfo> & {
  audit?: 'approved' | 'rejected';
  reason?: string;
  banned?: string | null;
  blocks?: string[];
  /** Whether the member follows Corvida on Instagram: the service can't find out by itself. */
  follows?: boolean;
};

interface Decision extends Partial<Pick<Review, 'id' | 'kind' | 'user' | 'subject'>> {
  approved: boolean;
  reason?: string;
}

interface TopUp {
  diamonds: number;
  channel?: string;
  tips?: string;
}

/** Controls the service for tests, benchmarks and developers. `/control/…` calls the same methods by HTTP. */
export class Control {
  constructor(
    private readonly backend: Backend,
    private readonly faultList: Faults,
  ) {}

  members() {
    return Object.values(this.backend.state.members)
      .filter(({ note }) => note !== undefined)
      .map(({ id, info, area_code, mobile, password, note }) => ({
        id,
        nickname: info.nickname,
        gender: info.gender,
        area_code,
        mobile,
        // Only the well-known password is shown, none that a member has chosen.
        password: password && checkPassword(seedPassword, password) ? seedPassword : undefined,
        note,
      }));
  }

  /** Everybody whose registration isn't approved, the newest last. */
  applicants() {
    return Object.values(this.backend.state.members)
      .filter(({ info }) => info.flag_check !== 2)
      .map(({ id, mobile, info: { nickname, flag_check } }) => ({ id, mobile, nickname, flag_check }));
  }

  sms(mobile: string): { code: string } {
    const sent = this.backend.state.codes.findLast((one) => one.mobile === mobile);
    if (!sent) throw new Refusal('No SMS', 404);
    return { code: sent.code };
  }

  reset(): void {
    const { post, store } = this.backend;
    for (const member of post.connectedMembers()) post.close(member);
    post.clearTroubles();
    this.faultList.clear();
    store.clear();
    seedWorld(this.backend);
    store.changed();
  }

  /**
   * Sets fields of a member. `audit` approves or rejects the application to join Corvida. `banned` closes the
   * account for the given reason; null opens it again.
   */
  change(id: string, { audit, reason, banned, blocks, follows, ...fields }: Change) {
    const { backend } = this;
    const member = backend.member(id);
    Object.assign(member.info, fields);
    if (blocks) backend.state.blocks[id] = blocks.map(String);
    if (follows !== undefined) member.follows = follows;
    if (audit) decideNow(backend, member, audit === 'approved', reason);
    if (fields.day_popups === Flag.yes) {
      giveCards(backend, member);
      const payload = { list: cardsGiven(backend, member), server_time: backend.clock.seconds() };
      backend.post.send(id, 'give_vip_card', payload);
    }
    if (Number(fields.flag_tourist_expire) === 1)
      backend.post.notify(id, 'user_tourist_overdue', { user_id: Number(id) });
    if (banned) {
      member.banned = banned;
      member.token = undefined;
      backend.post.dismiss(id, 'ban', { event_id: backend.store.newId(), result: 'banned', reason: banned });
    } else if (banned === null) member.banned = undefined;
    backend.store.changed();
    return { id, ...member.info };
  }

  /** Sends a private message from one member to another. */
  message(from: string, { to, text }: { to: string; text: string }) {
    const id = randomUUID();
    const msg = JSON.stringify({ id, type: 1, content: { text, realText: text } });
    const answer = sendPrivate(this.backend, this.backend.member(from), { to, msg });
    this.backend.store.changed();
    return { id, answer };
  }

  /** Every private message between two members, in the order in which they came in. */
  messages(a: string, b: string) {
    const { messages, waiting } = this.backend.state;
    const timesFor = (member: string) =>
      new Set(
        Object.values(waiting[member] ?? {}).map(({ data }) => (data as { datetime?: number }).datetime),
      );
    const due: Record<string, Set<number | undefined>> = { [a]: timesFor(a), [b]: timesFor(b) };
    return Object.values(messages)
      .filter(({ from, to }) => (from === a && to === b) || (from === b && to === a))
      .map(({ at, ...message }) => ({ ...message, acknowledged: !due[message.to].has(at) }));
  }

  /** The ids of the gifts between two members, and whether each is open. */
  gifts(a: string, b: string) {
    return Object.values(this.backend.state.gifts)
      .filter(({ from, to }) => (from === a && to === b) || (from === b && to === a))
      .map(({ id, state }) => ({ id, state }));
  }

  faults(fault: Fault): void {
    this.faultList.add(fault);
  }

  /** Returns the events from a member that the socket fault `lose-request` has dropped. */
  lost(user: string): unknown[] {
    return this.backend.post.trouble(user).lost;
  }

  noFaults(): void {
    this.faultList.clear();
  }

  sockets(user: string, action: SocketAction): void {
    const { post } = this.backend;
    const trouble = post.trouble(user);
    const actions: Record<SocketAction, () => void> = {
      cut: () => post.cut(user),
      end: () => post.close(user),
      refuse: () => {
        trouble.refuse = true;
      },
      accept: () => {
        trouble.refuse = false;
      },
      repeat: () => void trouble.repeat++,
      swap: () => {
        trouble.swap += 2;
      },
      'lose-request': () => void trouble.loseRequest++,
      'lose-answer': () => void trouble.loseAnswer++,
    };
    if (!(action in actions)) throw new Refusal(`Unknown action: ${action}`, 400);
    actions[action]();
  }

  clock(change: { by?: number; at?: number }) {
    this.backend.clock.set(change);
    doWhatIsDue(this.backend);
    this.backend.store.changed();
    return { now: this.backend.clock.now() };
  }

  /** Sends an event to one member or to all connected ones. `raw` adds no id and no time to `data`. */
  event({ to, event, data = {}, raw }: { to?: string; event: string; data?: unknown; raw?: boolean }): void {
    const { post } = this.backend;
    for (const member of to === undefined ? post.connectedMembers() : [String(to)])
      if (raw || typeof data !== 'object' || !data) post.send(member, event, data);
      else post.notify(member, event, data);
  }

  /** Adds diamonds that were paid for outside the app, and notifies the member. */
  topUp(id: string, { diamonds, channel = 'bank', tips = '' }: TopUp) {
    const { info } = this.backend.member(id);
    info.diamond += diamonds;
    payCommission(this.backend, id, diamonds);
    this.backend.post.notify(id, 'user_diamonds_arrival', { user_id: id, diamonds, channel, tips });
    return { diamond: info.diamond };
  }

  /** The reviews that wait for the staff, the oldest first. */
  reviews() {
    return Object.values(this.backend.state.reviews).map(({ id, kind, user, subject, wanted }) => {
      const { nickname } = this.backend.member(user).info;
      return { id, kind, user, nickname, subject, wanted };
    });
  }

  /** Decides all waiting reviews, or only those whose fields have the given values. */
  review({ approved, reason, ...wanted }: Decision) {
    const conditions = Object.entries(wanted);
    const matching = this.reviews().filter((review) =>
      conditions.every(([name, value]) => String(review[name as 'id']) === String(value)),
    );
    for (const { id } of matching) decideReview(this.backend, id, approved, reason);
    this.backend.store.changed();
    return matching;
  }

  /** Ends all pending payouts of a member, as the bank would. */
  payouts({ user, result }: { user: string; result: 'paid' | 'fail' }) {
    const matching = this.backend.state.withdrawals.filter((one) => !one.result && one.user === String(user));
    for (const payout of matching) settlePayout(this.backend, payout, result);
    this.backend.store.changed();
    return matching;
  }

  /** Gives a coupon, which pays for one person at the airport or at another place that takes coupons. */
  coupon({ user, merchant }: { user: string; merchant?: string }) {
    const member = this.backend.member(user);
    grantCoupon(this.backend, member, merchant);
    this.backend.store.changed();
    return member.coupons;
  }

  /** The unused codes for membership cards. */
  cards() {
    return Object.values(this.backend.state.cards).filter(isUnused);
  }

  /** Makes a new code for a membership card. */
  card({ grade = 3 }: Partial<Pick<CardCode, 'grade'>>): CardCode {
    return newCard(this.backend, grade);
  }

  /** Gives a member a membership card, as if it had been bought on the web site. */
  buyCard(user: string, { grade = 3 }: Partial<Pick<CardCode, 'grade'>>) {
    const { backend } = this;
    const card = activate(backend, backend.member(user), grade);
    backend.post.notify(user, 'webpay_buy_card', { user_id: Number(user), type: grade });
    backend.store.changed();
    return card;
  }

  /** The service's whole state, only for tests: they check in it what a call has changed. */
  get state(): State {
    return this.backend.state;
  }

  /** Changes some settings; returns all of them. */
  settings(settings: Partial<Settings>): Settings {
    return Object.assign(this.backend.settings, settings);
  }

  clubs() {
    return Object.values(this.backend.state.clubs).map(({ id, name, owner }) => ({ id, name, owner }));
  }

  /** Sets fields of a club, such as `flag_chat` or `flag_freeze`. */
  club(id: string, fields: Partial<Club>) {
    const club = clubOf(this.backend, id);
    Object.assign(club, fields);
    this.backend.store.changed();
    return club;
  }

  /** Deletes (2) or restores (1) a message of the world channel as a moderator: by default the newest. */
  world({ pos, status }: { pos?: number; status: SocketStatus }) {
    const place = pos ?? this.backend.state.world.findLast(({ msg }) => msg)?.pos;
    return markWorldItem(this.backend, place, status);
  }

  /** The events that a member has not acknowledged, oldest first. */
  waiting(user: string) {
    return Object.values(this.backend.state.waiting[user] ?? {}).map(({ event, data }) => ({ event, data }));
  }

  /** All conversations with the customer service. */
  support() {
    return Object.entries(this.backend.state.support).map(([id, { messages }]) => ({
      id,
      messages: messages.map(({ own, text }) => ({ from: own ? 'visitor' : 'service', text })),
    }));
  }

  /** Writes to a visitor as the customer service. `log` requests the log of the visitor's app. */
  answer(id: string, answer: { text?: string; log?: boolean }): void {
    answerVisitor(this.backend, id, answer);
    this.backend.store.changed();
  }

  /** Errors and crashes that clients have reported since the service started. */
  reports(): Report[] {
    return this.backend.reports;
  }

  /** Signs a member out, as happens when the member signs in on another device. */
  signOut(id: string): void {
    endSignIn(this.backend, this.backend.member(id));
  }
}
