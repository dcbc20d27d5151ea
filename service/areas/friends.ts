import type { Call } from '../backend';
import { initialOf } from '../initials';
import { areFriends, baseOf } from '../people';
import { Refusal } from '../refusal';

export function list({ backend, me }: Call) {
  const groups = new Map<string, object[]>();
  const friends = Object.entries(backend.state.friends[me.id] ?? {})
    .map(([id, friendship]) => ({ friend: backend.member(id), friendship }))
    .sort((a, b) => a.friend.info.nickname.localeCompare(b.friend.info.nickname, 'zh-Hans-CN'));
  for (const { friend, friendship } of friends) {
    const group = initialOf(friend.info.nickname);
    const { id, vip, ...shown } = baseOf(backend, friend);
    const item = {
      user_id: id,
      ...shown,
      vip: String(vip),
      flag_top: friendship.flag_top,
      flag_mask: friendship.flag_mask,
    };
    groups.set(group, [...(groups.get(group) ?? []), item]);
  }
  return {
    list: [...groups]
      // "#" stands behind the letters.
      .sort(([a], [b]) => Number(a === '#') - Number(b === '#') || (a < b ? -1 : 1))
      .map(([group, items]) => ({ group, items })),
  };
}

function friendship({ backend, me, body }: Call<{ user_id: string }>) {
  const found = backend.state.friends[me.id]?.[body.user_id];
  if (!found) throw new Refusal('U R Not Friend');
  return found;
}

export function pin(call: Call<{ user_id: string; action: number }>) {
  friendship(call).flag_top = call.body.action ? 1 : 0;
  return {};
}

export function mute(call: Call<{ user_id: string; action: number }>) {
  friendship(call).flag_mask = call.body.action ? 1 : 0;
  return {};
}

/** Ends the friendship for both; the other one is told. */
export function remove({ backend, me, query }: Call) {
  const other = String(query.user_id);
  if (!areFriends(backend, me.id, other)) throw new Refusal('U R Not Friend');
  delete backend.state.friends[me.id][other];
  delete backend.state.friends[other][me.id];
  backend.post.notify(other, 'delete_friend', { friend_id: me.id });
  return {};
}
