import type { lifestyleApi } from '../../src/api/lifestyleApi';
import {
  type LifestyleCoupon,
  LifestyleDetailType,
  type LifestyleImage,
  type LifestyleMerchant,
  type LifestyleMerchantDetail,
  type LifestyleReservation,
} from '../../src/models/lifestyle';
import type { Backend, Handler, HandlerFor } from '../backend';
import { type Place, places, tabs } from '../content/places';
import { wholeNumber } from '../money';
import { userOf } from '../people';
import type { Reservation } from '../records';
import { notFound, Refusal } from '../refusal';
import { defineReview } from '../reviews';
import type { Member } from '../state';
import { page } from './page';

/** Merchants, and the reservations that members make there. */

export const newestPlace = places[places.length - 1];
const airport = places.find(({ coupon }) => coupon)!;

const iconOf = (backend: Backend, name: string): LifestyleImage => ({
  file_url: backend.address(`/media/icon/${name}.png`),
  file_width: 60,
  file_height: 60,
});

const placeOf = (id: unknown): Place => {
  const place = places.find((one) => one.id === String(id));
  if (!place) throw notFound('Merchant');
  return place;
};

const picture = (backend: Backend, seed: string, width: number, height: number): LifestyleImage => ({
  file_url: backend.address(`/media/photo/${seed}.png`),
  file_width: width,
  file_height: height,
});

const couponsOf = ({ id, coupon }: Place, me: Member): LifestyleCoupon[] =>
  (me.coupons ?? [])
    .filter(({ merchant }) => coupon && merchant === id)
    .map(({ id }) => ({ id, name: '机场贵宾通道抵用券', coupon_config_id: coupon! }));

/** Gives a member a coupon, which pays for one person. */
export function grantCoupon(backend: Backend, me: Member, merchant = airport.id): void {
  const place = placeOf(merchant);
  if (!place.coupon) throw new Refusal('is_coupon prohibit');
  me.coupons = [...(me.coupons ?? []), { id: String(backend.store.newId()), merchant: place.id }];
  const coupon = { merchant_id: place.id, coupon_config_id: place.coupon };
  backend.post.notify(me.id, 'gift_coupon', coupon);
}

const fansOf = (backend: Backend, id: string) => backend.state.wanted[id] ?? [];

const collectors = (backend: Backend, fans: string[]) => fans.map((fan) => userOf(backend, fan));

function detailOf(backend: Backend, me: Member, place: Place): LifestyleMerchantDetail {
  const { id, logo, name, address, money, about, coupon, buy } = place;
  const fans = fansOf(backend, id);
  return {
    id,
    name,
    address,
    money,
    theme: iconOf(backend, logo),
    privilege: iconOf(backend, 'wrapped-gift'),
    banner: [1, 2, 3].map((index) => picture(backend, `place-${id}-${index}`, 900, 720)),
    content: [
      { type: LifestyleDetailType.Title, value: name },
      { type: LifestyleDetailType.Content, value: about },
      {
        type: LifestyleDetailType.Image,
        value: backend.address(`/media/photo/place-${id}-2.png`),
        width: 900,
        height: 600,
      },
    ],
    collected_num: fans.length,
    collected_list: collectors(backend, fans.slice(0, 12)),
    is_collect: fans.includes(me.id) ? 1 : 0,
    is_coupon: coupon ? 1 : 0,
    coupon: couponsOf(place, me),
    is_buy: buy ? 1 : 0,
  };
}

function merchantOf(backend: Backend, me: Member, place: Place): LifestyleMerchant {
  const { id, theme, coupon, collected_num, ...info } = detailOf(backend, me, place);
  const booked = backend.state.reservations.filter(({ merchant }) => merchant === place.id).length;
  return {
    id,
    banner: info.banner[0],
    theme,
    type: place.tag,
    privilege: place.perks,
    reserve_num: booked + 3 * Number(place.id),
    collected_num,
    coupon,
    info,
  };
}

export const modular: HandlerFor<typeof lifestyleApi.getLifestyleTabs> = () => tabs;

export const merchants: HandlerFor<typeof lifestyleApi.getLifestyleMerchant> = ({ backend, me, query }) => {
  const { list, total } = page(
    places.filter(({ tab }) => String(tab) === query.modular_id),
    query,
  );
  return { list: list.map((place) => merchantOf(backend, me, place)), total };
};

export const recommended: HandlerFor<typeof lifestyleApi.getRecommendLifestyle> = ({ backend, me }) =>
  places.map((place) => ({
    ...merchantOf(backend, me, place),
    evaluate: place.about,
    location: place.name,
    city: place.address.slice(0, 2),
    location_uid: place.id,
    address: place.address,
  }));

export const merchantInfo: HandlerFor<typeof lifestyleApi.getLifestyleDetail> = ({ backend, me, query }) =>
  detailOf(backend, me, placeOf(query.id));

export const collected: HandlerFor<typeof lifestyleApi.getCollected> = ({ backend, query }) => {
  const { list, total } = page(fansOf(backend, placeOf(query.merchant_id).id), query);
  return { list: collectors(backend, list), total };
};

export const collect: Handler = ({ backend, me, body }) => {
  const { id } = placeOf(body.id);
  const others = fansOf(backend, id).filter((fan) => fan !== me.id);
  backend.state.wanted[id] = Number(body.collect) === 1 ? [me.id, ...others] : others;
};

export const look: Handler = () => {};

/** Whether the member still has the coupon with which the visit is to be paid, if any. */
export const hasCoupon = ({ coupons = [] }: Member, { user_coupon_id }: LifestyleReservation): boolean =>
  user_coupon_id === undefined || coupons.some(({ id }) => id === String(user_coupon_id));

/** What a visit costs: `due` is paid at once, `rest` later. A coupon pays for one person. */
export function priceOf(me: Member, { merchant_id, num, user_coupon_id }: LifestyleReservation) {
  const place = placeOf(merchant_id);
  const coupon = user_coupon_id !== undefined;
  if (coupon && !place.coupon) throw new Refusal('is_coupon prohibit');
  if (coupon && !couponsOf(place, me).some(({ id }) => id === String(user_coupon_id)))
    throw new Refusal('user_coupon_id not exist', 404);
  const due = place.money * (wholeNumber(num, 1, 1000) - (coupon ? 1 : 0));
  return { place, due, rest: place.buy ? 0 : due };
}

export function book(backend: Backend, me: Member, asked: LifestyleReservation, paid: number): Reservation {
  const { place, rest } = priceOf(me, asked);
  const coupon = me.coupons?.find(({ id }) => id === String(asked.user_coupon_id));
  me.coupons = me.coupons?.filter((one) => one !== coupon);
  const reservation: Reservation = {
    id: String(backend.store.newId()),
    user: me.id,
    merchant: place.id,
    name: String(asked.name),
    num: Number(asked.num),
    time: Number(asked.reserve_time),
    paid,
    unpaid: paid ? rest : 0,
    status: Visit.Asked,
    coupon,
  };
  backend.state.reservations.unshift(reservation);
  writeFromAssistant(backend, reservation, 14);
  if (reservation.unpaid) tellRest(backend, reservation);
  visits.ask(backend, me.id, reservation.id, {});
  return reservation;
}

enum Visit {
  Asked = 1,
  Confirmed = 2,
  Cancelled = 4,
}

/** A cancelled visit gives the coupon back; a confirmed one that was paid for earns a new coupon. */
const visits = defineReview('visit', {
  refused: { en: 'Your reservation could not be made', zh: '您的预订未能成功' },
  decide(backend, { user, subject }, approved) {
    const visit = backend.state.reservations.find(({ id }) => id === subject)!;
    const member = backend.member(user);
    visit.status = approved ? Visit.Confirmed : Visit.Cancelled;
    if (approved && visit.paid) grantCoupon(backend, member);
    if (approved) return;
    visit.unpaid = 0;
    if (visit.coupon) member.coupons = [...(member.coupons ?? []), visit.coupon];
  },
});

const assistantOf = ({ state }: Backend) => Object.values(state.members).find((member) => member.assistant);

/** Sends a guest a card from the customer service: about the reservation (14) or its unpaid rest (16). */
function writeFromAssistant(backend: Backend, visit: Reservation, type: 14 | 16, more: object = {}): void {
  const assistant = assistantOf(backend);
  if (!assistant) return;
  const place = placeOf(visit.merchant);
  const { theme, banner } = detailOf(backend, backend.member(visit.user), place);
  backend.post.command(visit.user, 'private_system_msg', assistant.id, {
    type,
    content: {
      assistant_id: assistant.id,
      user_id: visit.user,
      reserve_id: visit.id,
      theme,
      banner: banner[0],
      merchant_name: place.name,
      nickname: visit.name,
      num: visit.num,
      reserve_time: visit.time,
      address: place.address,
      location: place.name,
      location_uid: `place-${place.id}`,
      city: place.address.split('市')[0],
      ...more,
    },
  });
}

/** Sends a guest the card about the unpaid rest of a visit's price, and again once the rest is paid. */
function tellRest(backend: Backend, visit: Reservation, money = visit.unpaid): void {
  const isPaid = Number(!visit.unpaid);
  const total = visit.paid + visit.unpaid;
  writeFromAssistant(backend, visit, 16, { money, total, is_tail: isPaid, is_update: isPaid, index: 1 });
}

export function payRest(backend: Backend, visit: Reservation): void {
  const money = visit.unpaid;
  visit.paid += money;
  visit.unpaid = 0;
  tellRest(backend, visit, money);
}

export const reserve: Handler = ({ backend, me, body }) => {
  const asked = body as unknown as LifestyleReservation;
  if (priceOf(me, asked).due > 0) throw new Refusal('Need Pay');
  book(backend, me, asked, 0);
};

export const reservations: HandlerFor<typeof lifestyleApi.getMyLifestyle> = ({ backend, me, query }) => {
  const mine = backend.state.reservations.filter(({ user }) => user === me.id);
  const assistant = assistantOf(backend);
  return {
    list: page(mine, query).list.map(({ id, merchant, name, num, time, paid, unpaid, status }) => {
      const { theme, banner, name: place } = detailOf(backend, me, placeOf(merchant));
      return {
        id,
        theme,
        num,
        status,
        name: place,
        nickname: name,
        banner: banner[0],
        reserve_time: time,
        paid_money: paid,
        unpaid_money: unpaid,
        assistant_id: assistant?.id ?? '',
      };
    }),
  };
};
