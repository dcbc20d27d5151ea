import type { friendApi } from '../../src/api/friendApi';
import type { rechargeApi } from '../../src/api/rechargeApi';
import { Flag } from '../../src/core/enums';
import type { Backend, Call, HandlerFor } from '../backend';
import { boxFor, catalogue, giftItem } from '../gifts';
import { earn, pay } from '../money';
import { areFriends, baseOf } from '../people';
import type { GiftRecord } from '../records';
import { notFound, Refusal } from '../refusal';
import { page } from './page';
import { requestFriendship } from './requests';

export const list: HandlerFor<typeof rechargeApi.getGifts> = ({ backend }) => ({ list: catalogue(backend) });

function orderOf({ backend, me, body }: Call) {
  const receiver = backend.member(body.receiver_id);
  const number = Number(body.num);
  if (!Number.isInteger(number) || number < 1 || number > 99) throw new Refusal('Wrong Number', 400);
  if (receiver.banned !== undefined) throw new Refusal('User Banned');
  if (me.info.flag_tourist_new) throw new Refusal('U R Tourist');
  const gift = giftItem(backend, body.gift_id);
  const price = gift.value * number;
  return { receiver, number, gift, price, quiet: Number(body.private_flag) === Flag.no ? price : 0 };
}

/** Sends a gift. A friend gets it wrapped in a box, anybody else as a part of a friend request. */
export const send: HandlerFor<typeof friendApi.sendGift> = (call) => {
  const { backend, me, body } = call;
  const { receiver, number, gift, price, quiet } = orderOf(call);
  const friends = areFriends(backend, me.id, receiver.id);
  const asks = Number(body.flag_apply) === Flag.yes;
  if (asks && (friends || receiver.id === me.id)) throw new Refusal('Already Friend', 409);
  if (!asks && !friends) throw new Refusal('Not Friend');
  pay(me, price, 'Balance_not_enough');
  const gift_level = boxFor(price);

  if (asks) {
    const request = requestFriendship(backend, me, receiver, gift, number, String(body.apply_content ?? ''));
    return { account: me.info.diamond, gift_record_id: request.id, gift_level };
  }
  const record: GiftRecord = {
    id: String(backend.store.newId()),
    gift: gift.id,
    number,
    from: me.id,
    to: receiver.id,
    level: gift_level,
    diamonds: price,
    state: 'wrapped',
    created_at: backend.clock.seconds(),
    quiet,
  };
  backend.state.gifts[record.id] = record;
  const content = { gift_record_id: record.id, gift_level };
  backend.post.command(receiver.id, 'private_system_msg', me.id, { type: 4, content });
  backend.post.command(me.id, 'private_system_msg', receiver.id, {
    type: 13,
    content: { ...content, receiver_id: receiver.id, gift: { ...gift, number } },
  });
  return { account: me.info.diamond, gift_record_id: record.id, gift_level };
};

/** Opens a gift, and adds its value to the receiver's earnings. */
export const open: HandlerFor<typeof friendApi.openGift> = ({ backend, me, params }) => {
  const record = backend.state.gifts[params.id];
  if (record?.to !== me.id) throw notFound('Gift');
  if (record.state === 'expired') throw new Refusal('Gift Expired Limit');
  if (record.state === 'opened') throw new Refusal('Has Received Gift');
  record.state = 'opened';
  const { id, image } = giftItem(backend, record.gift);
  const total_ticket = record.diamonds;
  earn(me, total_ticket);
  backend.post.command(record.from, 'private_system_msg', me.id, {
    type: 7,
    content: { gift_record_id: record.id },
  });
  return { gift: { id, image, number: record.number }, total_ticket };
};

/** Sends a gift during a video call, where it isn't wrapped. Repeated gifts are added to the same record. */
export const sendInCall: HandlerFor<typeof friendApi.sendVideoGift> = (call) => {
  const { backend, me, body } = call;
  const { receiver, number, gift, price, quiet } = orderOf(call);
  if (!areFriends(backend, me.id, receiver.id)) throw new Refusal('Not Friend');
  pay(me, price, 'Diamond Not Enough');
  earn(receiver, price);
  const known = backend.state.gifts[body.gift_packet_id];
  const isSame =
    known?.from === me.id && known.to === receiver.id && known.gift === gift.id && known.state === 'opened';
  const record = isSame ? known : undefined;
  const packet: GiftRecord = record ?? {
    id: String(backend.store.newId()),
    gift: gift.id,
    number: 0,
    from: me.id,
    to: receiver.id,
    level: boxFor(price),
    diamonds: 0,
    quiet: 0,
    state: 'opened',
    created_at: backend.clock.seconds(),
  };
  packet.number += number;
  packet.diamonds += price;
  packet.quiet += quiet;
  backend.state.gifts[packet.id] = packet;
  const packetInfo = { gift_packet_id: packet.id, packet_num: packet.number, flag_video: Flag.no };
  const data = { gift: { ...gift, ...packetInfo }, user: { ...baseOf(backend, me), user_id: me.id } };
  backend.post.notify(receiver.id, 'send_gift', data);
  backend.post.command(receiver.id, 'send_gift', me.id, data);
  return { account: me.info.diamond, ...packetInfo };
};

/** The gifts that a member has sent or opened, also those that came with friend requests. */
function giftsOf(backend: Backend, side: 'from' | 'to', me: string) {
  const gifts = Object.values(backend.state.gifts)
    .filter((gift) => gift[side] === me && (side === 'from' || gift.state === 'opened'))
    .map((gift) => ({ ...gift, isBack: gift.state === 'expired' }));
  const requests = Object.values(backend.state.friendRequests)
    .filter((request) => request[side] === me && (side === 'from' || request.status === 1))
    .map((request) => ({ ...request, isBack: request.status < 0 }));
  return [...gifts, ...requests]
    .toReversed()
    .sort((a, b) => b.created_at - a.created_at)
    .map((one) => ({ ...one, item: giftItem(backend, one.gift) }));
}

/** The value of the gifts that a member has sent or opened, without those that were returned. */
export const worthOf = (backend: Backend, side: 'from' | 'to', me: string): number =>
  giftsOf(backend, side, me).reduce(
    (sum, { item, number, isBack }) => sum + (isBack ? 0 : item.value * number),
    0,
  );

const records = (side: 'from' | 'to'): HandlerFor<typeof rechargeApi.getSendReceiveGiftList> => {
  const other = side === 'from' ? 'to' : 'from';
  return ({ backend, me, query }) => ({
    list: page(giftsOf(backend, side, me.id), query).list.map(
      ({ item, number, isBack, created_at, ...one }) => {
        const { id, nickname, avatar, vip } = baseOf(backend, backend.member(one[other]));
        return {
          user: { user_id: id, nickname, avatar, vip },
          gift: { image: item.image, number, value: item.value },
          status: isBack ? '-1' : '1',
          created_at,
        };
      },
    ),
  });
};
export const sent = records('from');
export const received = records('to');
