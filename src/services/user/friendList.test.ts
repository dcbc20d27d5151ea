import { expect, test } from 'vitest';
import { createStores } from '../../core/registry';
import type { Friend, FriendList } from '../../models/friend';
import { initialOf } from '../../utils/text/initial';
import { checkFriend, deleteFriend, insertNewFriend } from './friendList';

let lastId = 0;
const friend = (nickname: string) => ({ user_id: String(++lastId), nickname }) as Friend;
const groups = ({ list }: FriendList) =>
  list.map(({ group, items }) => group + items.map(({ nickname }) => nickname).join());

test.each([
  ['张三', 'Z'],
  ['陳大文', 'C'],
  ['欧阳', 'O'],
  [' anna', 'A'],
  ['1abc', '#'],
  ['😀', '#'],
  ['ひな', '#'],
  ['', '#'],
])('"%s" is filed under %s', (name, letter) => {
  expect(initialOf(name)).toBe(letter);
});

test('a group of friends appears with its first friend and disappears with its last', () => {
  const friends: FriendList = { list: [] };
  const bob = friend('bob');
  for (const one of [friend('cara'), friend('anna'), bob, friend('阿明'), friend('7'), friend('Zoe')])
    insertNewFriend(friends, one);
  expect(groups(friends)).toEqual(['#7', 'Aanna,阿明', 'Bbob', 'Ccara', 'ZZoe']);

  /** As the store does, which replaces its list with each change. */
  const store = () => Object.assign(createStores(), { selfStore: { friendList: { ...friends } } });
  store();
  expect(checkFriend(Number(bob.user_id))).toBe(true);
  deleteFriend(friends, bob.user_id);
  deleteFriend(friends, friends.list[1].items[0].user_id);
  store();
  expect(checkFriend(bob.user_id)).toBe(false);
  expect(groups(friends)).toEqual(['#7', 'A阿明', 'Ccara', 'ZZoe']);
});
