import type { rechargeApi } from '../../src/api/rechargeApi';
import type { withdrawApi } from '../../src/api/withdrawApi';
import type { LifestyleReservation } from '../../src/models/lifestyle';
import type { Payload } from '../../src/models/payload';
import { Gender } from '../../src/models/user';
import { grantCard } from '../applications';
import type { Backend, Handler, HandlerFor } from '../backend';
import { needsInvitation, ratesOf } from '../rates';
import type { Order, Reservation } from '../records';
import { notFound, Refusal } from '../refusal';
import { textFor } from '../texts';
import { timeText } from '../zone';
import { prices } from './app';
import { competition, standingOf } from './competitions';
import { worthOf } from './gifts';
import { payCommission } from './invites';
import { book, hasCoupon, payRest, priceOf } from './lifestyle';
import { page } from './page';
import { paidOut } from './payouts';

/** Buying diamonds and cards, and exchanging earnings for diamonds. Withdrawals are in `payouts.ts`. */

const packagesOf = ({ settings }: Backend) =>
  [6, 30, 68, 128, 328, 648, 1298, 2998].map((money, index) => ({
    id: index + 1,
    money,
    currency: money * settings.diamondsPerYuan,
    reward_currency: index < 3 ? 0 : Math.round(money * index * 0.1) * settings.diamondsPerYuan,
  }));

const exchanges = [100, 500, 1000, 5000].map((diamond, index) => ({
  id: index + 1,
  diamond,
  ticket: diamond,
}));

export const packageList: HandlerFor<typeof rechargeApi.getRecharges> = ({ backend }) => packagesOf(backend);
export const exchangeList: HandlerFor<typeof rechargeApi.getExchanges> = () => exchanges;

export const exchange: HandlerFor<typeof rechargeApi.exchangeTicket> = ({ me, body }) => {
  const option = exchanges.find(({ id }) => id === Number(body.option_id));
  if (!option) throw notFound('Option');
  if (me.info.ticket < option.ticket) throw new Refusal('Ticket Not Enough');
  me.info.ticket -= option.ticket;
  me.info.diamond += option.diamond;
  return { remain_ticket: me.info.ticket, remain_diamond: me.info.diamond };
};

const card = (kind: 'quick' | 'mask', money: number, diamonds: number) => ({ kind, money, diamonds });

/**
 * The membership cards for sale, by the type of the order. Two pages of the app sell them, and each has types
 * of its own. Only buyers of `speed_up` still have to send photos and a video.
 */
const cards: Record<string, ReturnType<typeof card>> = {
  speed_up: card('quick', prices.quick_money_cost, prices.quick_diamond_receive),
  silver_card: card('mask', prices.silver_card_money_cost, prices.silver_card_diamond_receive),
  mask: card('mask', prices.mask_money_cost, prices.mask_diamond_receive),
  gold_card: card('mask', prices.gold_card_money_cost, prices.gold_card_diamond_receive),
  mask2: card('mask', prices.mask_money_cost2, prices.mask_diamond_receive2),
};

/** Creates an order, and returns the address of the page where it can be paid. No real money is involved. */
export const charge: HandlerFor<typeof rechargeApi.createCharge> = ({ backend, me, body }) => {
  const { type, channel, details } = body;
  const bought =
    type === 'recharge'
      ? packagesOf(backend).find(({ id }) => id === Number(details?.recharge_id))
      : undefined;
  const wanted = cards[type];
  if (type === 'black_card') throw new Refusal('black_card error');
  if (wanted && me.info.gender === Gender.woman) throw new Refusal('U R Girl');
  if (wanted && me.register[`flag_${wanted.kind}`]) throw new Refusal('Already Purchased');
  const visit = type === 'reserve' ? (details as unknown as LifestyleReservation) : undefined;
  const rest = type === 'pay_tail_money' ? reservationOf(backend, me.id, details) : undefined;
  const money = wanted?.money ?? bought?.money ?? (visit && priceOf(me, visit).due) ?? rest?.unpaid;
  if (money === undefined) throw notFound('Package');
  if (!(money > 0)) throw new Refusal('amount format invalid', 500);
  const order: Order = {
    id: String(backend.store.newId()),
    user: me.id,
    channel: String(channel),
    card: wanted?.kind,
    visit,
    money,
    rest: rest?.id,
    diamonds: wanted?.diamonds ?? (bought ? bought.currency + bought.reward_currency : 0),
    result: 'pending',
    created_at: backend.clock.seconds(),
  };
  backend.state.orders[order.id] = order;
  const pay_url = `${backend.url}/pay/${order.id}`;
  const frontURL = `${backend.url}/pay/done`;
  return { order_no: order.id, charge: { channel: order.channel, order_no: order.id, pay_url, frontURL } };
};

function reservationOf(backend: Backend, user: string, details: Payload): Reservation {
  const id = String(details?.lifestyle_merchant_reserve_id);
  const found = backend.state.reservations.find((one) => one.id === id && one.user === user);
  if (!found) throw new Refusal('lifestyle_merchant_reserve_id not found');
  return found;
}

/** Ends an order as the payment service reports it. Cancels it if an earlier order has used up what it needs. */
export function settle(backend: Backend, id: string, result: 'success' | 'cancel'): Order {
  const order = backend.state.orders[id];
  if (!order) throw notFound('Order');
  if (order.result !== 'pending') return order;
  const member = backend.member(order.user);
  const reservation = backend.state.reservations.find(({ id }) => id === order.rest);
  const isTooLate =
    (order.card && member.register[`flag_${order.card}`]) ||
    (order.visit && !hasCoupon(member, order.visit)) ||
    (reservation && !reservation.unpaid);
  if (result === 'cancel' || isTooLate) {
    order.result = 'cancel';
    return order;
  }
  if (order.visit) book(backend, member, order.visit, order.money);
  if (reservation) payRest(backend, reservation);
  order.result = result;
  backend.post.notify(member.id, 'pay_result', { order_no: order.id });
  if (!order.diamonds) return order;
  member.info.diamond += order.diamonds;
  order.remain_diamond = member.info.diamond;
  payCommission(backend, member.id, order.diamonds);
  if (order.card) grantCard(backend, member, order.card);
  backend.post.notify(member.id, 'user_diamonds_arrival', {
    user_id: member.id,
    diamonds: order.diamonds,
    tips: '',
    channel: order.channel,
  });
  return order;
}

export const chargeResult: HandlerFor<typeof rechargeApi.getChargeResult> = ({ backend, query }) => {
  const order = backend.state.orders[query.order_no ?? ''];
  if (!order) throw notFound('Order');
  return { result: order.result };
};

export const purchases: HandlerFor<typeof rechargeApi.getRechargeList> = ({ backend, me, query }) => {
  const mine = Object.values(backend.state.orders).filter(
    ({ user, result }) => user === me.id && result === 'success',
  );
  return {
    list: page(mine.toReversed(), query).list.map(({ created_at, diamonds, money, remain_diamond }) => ({
      created_at: timeText(created_at * 1000),
      diamond: diamonds,
      money,
      remain_diamond: remain_diamond ?? 0,
    })),
  };
};

export const sentTotals = (({ backend, me }) => {
  const packets = Object.values(backend.state.packets).filter(({ sender }) => sender === me.id);
  return {
    gift_diamond: worthOf(backend, 'from', me.id),
    packet_money: packets.reduce((sum, { total_money }) => sum + total_money, 0),
  };
}) satisfies HandlerFor<typeof rechargeApi.getSendReceiveGiftTotal<'send'>>;

export const receivedTotals = (({ backend, me }) => {
  const cents = Object.values(backend.state.packets)
    .flatMap(({ taken }) => taken)
    .reduce((sum, share) => sum + (share.user === me.id ? share.cents : 0), 0);
  return {
    gift_ticket: worthOf(backend, 'to', me.id),
    packet_ticket: Math.round((cents * backend.settings.diamondsPerYuan) / 100),
    total_ticket: me.info.total_ticket,
    withdraw_total: paidOut(backend, me.id),
  };
}) satisfies HandlerFor<typeof rechargeApi.getSendReceiveGiftTotal<'receive'>>;

export const rates: HandlerFor<typeof withdrawApi.getWithdrawList> = ({ backend, me }) => ({
  data: {
    ...ratesOf(backend, me),
    competition: {
      ...competition(backend, me),
      submit_id: standingOf(backend, me.id)?.submit_id,
    },
  },
});

export const invitationOffer: HandlerFor<typeof withdrawApi.getInviteBoyAddition> = ({ backend, me }) => {
  if (!needsInvitation(backend, me)) return { status: '0', title: '', description: '', button: '' };
  return {
    status: '1',
    title: textFor(me, { en: 'Be paid more', zh: '提高提现比例' }),
    description: textFor(me, {
      en: 'Invite a male friend, and your conversion rate grows by 20%.',
      zh: '邀请一位男性朋友，提现比例增加20%。',
    }),
    button: textFor(me, { en: 'Show me how', zh: '去看看' }),
  };
};

/**
 * Returns what a member shares in WeChat: the largest sum that he got from a packet, and the address of the
 * page where readers can like this.
 */
export const praise: HandlerFor<typeof withdrawApi.wxPraiseTask> = ({ backend, me }) => {
  const shares = Object.values(backend.state.packets).flatMap(({ taken }) =>
    taken.filter(({ user }) => user === me.id).map(({ cents }) => cents / 100),
  );
  return { receive_packet_money: Math.max(0, ...shares), share_url: `${backend.url}/web/like/${me.id}` };
};

export const sharePacket: Handler = ({ backend, me }) => {
  me.shared_at = backend.clock.seconds();
};

export const bankTransfer: Handler = ({ backend, me, body }) =>
  backend.log(`${me.info.nickname} asks for a bank transfer in the name of ${body.username}`);
