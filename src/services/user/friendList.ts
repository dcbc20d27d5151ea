/** The member's friends, grouped by the initials of their nicknames as the service sends them. */
import { createStores } from '../../core/registry';
import { sameId } from '../../core/sameId';
import type { Friend, FriendList } from '../../models/friend';
import { initialOf } from '../../utils/text/initial';

const allIn = ({ list }: FriendList): Friend[] => list.flatMap(({ items }) => items);

export const getExistFriend = (friends: FriendList, userId: string | number) =>
  allIn(friends).find(({ user_id }) => sameId(user_id, userId));

const friendsById = new WeakMap<FriendList, Map<string, Friend>>();

/** The member's own friend with that id. Walks through each list only once: a change replaces the list. */
export function getFriend(userId: string | number): Friend | undefined {
  const { friendList } = createStores().selfStore;
  if (!friendList) return undefined;
  let friends = friendsById.get(friendList);
  if (!friends) {
    friends = new Map(allIn(friendList).map((friend) => [String(friend.user_id), friend]));
    friendsById.set(friendList, friends);
  }
  return friends.get(String(userId));
}

/** Whether a member is a friend. Returns `otherwise` until the list is loaded. */
export const checkFriend = (userId: string | number, otherwise = false): boolean =>
  createStores().selfStore.friendList ? getFriend(userId) !== undefined : otherwise;

/** Whether a member is known to be no friend. False until the list is loaded: no friend is turned away. */
export const isStranger = (userId: string | number): boolean => !checkFriend(userId, true);

/** Changes the given list, as `deleteFriend` does: pass a copy of a list that is on screen. */
export function insertNewFriend({ list }: FriendList, friend: Friend): void {
  const initial = initialOf(friend.nickname);
  const same = list.find(({ group }) => group === initial);
  if (same) {
    same.items.push(friend);
    return;
  }
  const next = list.findIndex(({ group }) => group > initial);
  list.splice(next < 0 ? list.length : next, 0, { group: initial, items: [friend] });
}

export function deleteFriend({ list }: FriendList, userId: string | number): void {
  const at = list.findIndex(({ items }) => items.some((item) => sameId(item.user_id, userId)));
  if (at < 0) return;
  const group = list[at];
  group.items = group.items.filter((item) => !sameId(item.user_id, userId));
  if (!group.items.length) list.splice(at, 1);
}
