import type { friendApi } from '../../src/api/friendApi';
import { Flag } from '../../src/core/enums';
import type { Friend } from '../../src/models/friend';
import { initialOf } from '../../src/utils/text/initial';
import type { Call, Handler, HandlerFor } from '../backend';
import { areFriends, baseOf, befriend } from '../people';
import { Refusal } from '../refusal';

export const list: HandlerFor<typeof friendApi.getFriendList> = ({ backend, me }) => {
  // The account of the customer service is a friend of every member.
  for (const { id, assistant } of Object.values(backend.state.members))
    if (assistant && id !== me.id) befriend(backend, me.id, id);
  const friends = Object.entries(backend.state.friends[me.id] ?? {}).map(([id, { flag_top, flag_mask }]) => {
    const member = backend.member(id);
    const { nickname, avatar, vip } = baseOf(backend, member);
    const flag_assistant = member.assistant ? Flag.yes : Flag.no;
    return { user_id: id, nickname, avatar, vip: `${vip}` as const, flag_top, flag_mask, flag_assistant };
  });
  return { list: groupByInitial(friends).map(([group, items]) => ({ group, items })) };
};

/** Groups people by their initials, as in an address book; "#" comes last. */
export function groupByInitial<Person extends Pick<Friend, 'nickname'>>(
  people: Person[],
): [string, Person[]][] {
  const groups = new Map<string, Person[]>();
  for (const person of people.toSorted((a, b) => a.nickname.localeCompare(b.nickname, 'zh-Hans-CN'))) {
    const initial = initialOf(person.nickname);
    groups.set(initial, [...(groups.get(initial) ?? []), person]);
  }
  return [...groups].sort(([a], [b]) => Number(a === '#') - Number(b === '#') || (a < b ? -1 : 1));
}

function friendship({ backend, me, body }: Call) {
  const found = backend.state.friends[me.id]?.[body.user_id];
  if (!found) throw new Refusal('U R Not Friend');
  return found;
}

export const pin: Handler = (call) => {
  friendship(call).flag_top = Number(call.body.action) ? Flag.yes : Flag.no;
};

/** Throws for the account of the customer service, which members can neither mute nor remove. */
const checkNotAssistant = ({ backend }: Call, id: unknown) => {
  if (backend.member(id).assistant) throw new Refusal('U R Assistant', 405);
};

export const mute: Handler = (call) => {
  checkNotAssistant(call, call.body.user_id);
  friendship(call).flag_mask = Number(call.body.action) ? Flag.yes : Flag.no;
};

/** Ends the friendship for both members. The other one is notified. */
export const remove: Handler = (call) => {
  const { backend, me, query } = call;
  const other = String(query.user_id);
  checkNotAssistant(call, other);
  if (!areFriends(backend, me.id, other)) throw new Refusal('U R Not Friend');
  delete backend.state.friends[me.id][other];
  delete backend.state.friends[other][me.id];
  backend.post.notify(other, 'delete_friend', { friend_id: me.id });
};
