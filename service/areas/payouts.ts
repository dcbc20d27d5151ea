import type { uploadApi } from '../../src/api/uploadApi';
import type { withdrawApi } from '../../src/api/withdrawApi';
import { Flag } from '../../src/core/enums';
import { toCents } from '../../src/utils/money';
import type { Backend, Handler, HandlerFor } from '../backend';
import { bestRate, mayWithdraw, ratesOf } from '../rates';
import type { Withdrawal } from '../records';
import { notFound, Refusal } from '../refusal';
import { defineReview } from '../reviews';
import { CodeKind, spendCheckedCode } from '../sms';
import type { Member } from '../state';
import { timeText } from '../zone';
import { page } from './page';

/** Members withdraw their earnings to an Alipay account. */

/** The smallest and the largest sum of one withdrawal, in yuan. */
const least = 100;
const most = 10_000;
/** How long the bank takes for a payout, in milliseconds. */
const payoutTime = 86_400_000;

const withdrawn = ({ state }: Backend, me: string) => state.withdrawals.filter(({ user }) => user === me);
const hasNotFailed = ({ result }: Withdrawal): boolean => result !== 'fail';
const sum = (list: Withdrawal[], field: 'money' | 'ticket'): number =>
  list.filter(hasNotFailed).reduce((total, one) => total + one[field], 0);

export const paidOut = (backend: Backend, me: string): number => sum(withdrawn(backend, me), 'money');

export const withdrawInfo: HandlerFor<typeof withdrawApi.getWithdrawUserBaseInfo> = ({ backend, me }) => ({
  withdraw_money: paidOut(backend, me.id),
  true_name: me.payout?.true_name ?? '',
  alipay_account: me.payout?.alipay_account ?? '',
  flag_identity: me.payout?.identified ? Flag.yes : Flag.no,
  max_withdraw_ratio: bestRate,
});

/** The name of an Alipay account is an email address or a phone number. */
const account = /^(\S+@\S+\.\S+|\+?\d[\d-]{5,19})$/;

/** To replace an account, a member must have entered an SMS code a short while ago. */
export const bind: Handler = ({ backend, me, body }) => {
  const [alipay_account, true_name] = [body.alipay_account, body.true_name].map((text) =>
    String(text ?? '').trim(),
  );
  if (!account.test(alipay_account) || !true_name) throw new Refusal('Wrong Account');
  const known = me.payout;
  if (known?.alipay_account) spendCheckedCode(backend, me, CodeKind.PaymentAccount);
  me.payout = { ...known, alipay_account, true_name };
};

// ── Identity checks ────────────────────────────────────────────────────────────────────────────────────────

const identities = defineReview('identity', {
  refused: { en: 'Your identity verification was not approved', zh: '您的实名认证未通过审核' },
  decide(backend, { user }, identified) {
    const member = backend.member(user);
    member.payout = { ...member.payout, identified };
  },
});

function checkPhoto(backend: Backend, me: Member, file: unknown): void {
  if (identities.waiting(backend, me.id)) throw new Refusal('Under Check');
  if (!file) throw new Refusal('No File', 400);
}

export const identityFront: HandlerFor<typeof uploadApi.uploadIdentityFront> = ({
  backend,
  me,
  query,
  file,
}) => {
  checkPhoto(backend, me, file);
  if (!/^[a-z\d]{7,18}$/i.test(query.id_number ?? '')) throw new Refusal('Wrong Number', 400);
  const id = String(backend.store.newId());
  me.payout = { ...me.payout, identity: id };
  return { id };
};

/** Receives the back of the identity card. The photos themselves aren't stored. */
export const identityBack: Handler = ({ backend, me, query, file }) => {
  checkPhoto(backend, me, file);
  if (!query.id || query.id !== me.payout?.identity) throw notFound('Verification');
  identities.ask(backend, me.id, me.id, {});
};

// ── Payouts ────────────────────────────────────────────────────────────────────────────────────────────────

export const withdraw: HandlerFor<typeof withdrawApi.withdraw> = ({ backend, me, body }) => {
  const ticket = Number(body.ticket);
  const { total_withdraw_rate } = ratesOf(backend, me);
  const money = toCents((ticket * total_withdraw_rate) / 100 / backend.settings.diamondsPerYuan);
  if (!mayWithdraw(me)) throw new Refusal('Male Vip Limit');
  if (!me.payout?.identified) throw new Refusal('Without Identity Auth');
  if (!me.payout.alipay_account) throw new Refusal('Without Account');
  if (!Number.isInteger(ticket) || ticket < 1) throw new Refusal('Amount Error');
  if (ticket > me.info.ticket) throw new Refusal('Tikect Not Enough');
  if (money < least) throw new Refusal('Amount Error');
  if (money > most) throw new Refusal('Amount Limit');
  const now = backend.clock.now();
  const day = (at: number) => timeText(at).slice(0, 10);
  if (withdrawn(backend, me.id).some((one) => hasNotFailed(one) && day(one.created_at) === day(now)))
    throw new Refusal('Daily Limit');
  me.info.ticket -= ticket;
  const id = String(backend.store.newId());
  backend.state.withdrawals.push({ id, user: me.id, ticket, money, created_at: now });
  return { remain_ticket: me.info.ticket };
};

export const withdrawals: HandlerFor<typeof withdrawApi.getTakeMoneyList> = ({ backend, me, query }) => {
  const mine = withdrawn(backend, me.id);
  return {
    total_withdraw_ticket: sum(mine, 'ticket'),
    list: page(mine.toReversed(), query).list.map(({ ticket, money, created_at, result }) => ({
      ticket,
      money,
      created_at,
      status: result ? '2' : '1',
      result: result ?? 'paid',
    })),
  };
};

/** Ends a payout as the bank reports it. After a failure, the member gets the tickets back. */
export function settlePayout(backend: Backend, payout: Withdrawal, result: 'paid' | 'fail'): void {
  if (payout.result) throw new Refusal('Settled Already', 409);
  payout.result = result;
  if (result === 'fail') backend.member(payout.user).info.ticket += payout.ticket;
  backend.post.notify(payout.user, 'withdraw_result', { result });
}

export function settleDuePayouts(backend: Backend): void {
  for (const payout of backend.state.withdrawals)
    if (!payout.result && backend.clock.now() >= payout.created_at + payoutTime)
      settlePayout(backend, payout, 'paid');
}
