import type { friendApi } from '../../src/api/friendApi';
import type { Gift, GiftItem } from '../../src/models/gift';
import type { Backend, HandlerFor } from '../backend';
import { giftItem } from '../gifts';
import { earn, refund } from '../money';
import { baseOf, befriend, lookOf } from '../people';
import type { FriendRequest } from '../records';
import { notFound, Refusal } from '../refusal';
import type { Member } from '../state';
import { page } from './page';

/** A friend request comes with a gift, which is refunded after a refusal or a day without an answer. */
export function requestFriendship(
  backend: Backend,
  from: Member,
  to: Member,
  gift: GiftItem,
  number: number,
  apply_content: string,
): FriendRequest {
  const request: FriendRequest = {
    id: String(backend.store.newId()),
    from: from.id,
    to: to.id,
    gift: gift.id,
    number,
    apply_content: apply_content.slice(0, 50),
    status: 0,
    created_at: backend.clock.seconds(),
  };
  backend.state.friendRequests[request.id] = request;
  const { user, gift: given, ...rest } = requestInfo(backend, request);
  backend.post.notify(to.id, 'new_friend_apply', {
    ...rest,
    // In `new_friend_apply`, and in no other event, clients expect the addresses of pictures URL-encoded.
    user: { ...user, id: from.id, avatar: encodeURIComponent(user.avatar) },
    gift: { ...given, image: encodeURIComponent(given.image) },
  });
  return request;
}

function requestInfo(backend: Backend, { id, status, apply_content, gift, number, from }: FriendRequest) {
  const item = giftItem(backend, gift);
  return {
    id,
    status,
    apply_content,
    gift: { id: item.id, image: item.image, number },
    user: { user_id: from, ...lookOf(backend, backend.member(from)) },
  };
}

export const list: HandlerFor<typeof friendApi.getFriendRequestList> = ({ backend, me, query }) => {
  const mine = Object.values(backend.state.friendRequests).filter(({ to }) => to === me.id);
  return { list: page(mine.toReversed(), query).list.map((request) => requestInfo(backend, request)) };
};

/** Accepts or refuses a friend request, and all other open requests from the same sender. */
export const answer: HandlerFor<typeof friendApi.handleFriendRequest> = ({ backend, me, body }) => {
  const request = backend.state.friendRequests[body.id];
  if (request?.to !== me.id) throw notFound('Request');
  if (request.status !== 0) throw new Refusal('Out Of Date');
  const open = Object.values(backend.state.friendRequests).filter(
    ({ from, to, status }) => from === request.from && to === me.id && status === 0,
  );
  if (Number(body.result) !== 1) {
    for (const one of open) closeRequest(backend, one, -1);
    return { user_id: request.from, gifts: [] };
  }
  befriend(backend, me.id, request.from);
  const gifts = open.map((one): Gift => {
    one.status = 1;
    const item = giftItem(backend, one.gift);
    earn(me, item.value * one.number);
    return { ...item, number: one.number, created_at: one.created_at * 1000 };
  });

  const other = backend.member(request.from);
  backend.post.notify(me.id, 'become_friend', { friend_id: other.id });
  backend.post.notify(other.id, 'become_friend', { friend_id: me.id });
  // The new friends' conversations begin with the gifts: sent on one side, received on the other.
  const common = { gifts, friend_apply_id: request.id };
  const toOther = { ...common, type: 1, friend_id: me.id, friend: baseOf(backend, me) };
  backend.post.command(other.id, 'become_friend', me.id, toOther);
  const toMe = { ...common, type: 5, friend_id: other.id, friend: baseOf(backend, other) };
  backend.post.command(me.id, 'become_friend', other.id, toMe);
  return { user_id: other.id, gifts };
};

/** Closes a request that was refused (-1) or has expired (-2), and refunds the gift. */
export function closeRequest(backend: Backend, request: FriendRequest, status: -1 | -2): void {
  request.status = status;
  const price = giftItem(backend, request.gift).value * request.number;
  refund(backend, backend.member(request.from), price, 'back_diamond');
}
