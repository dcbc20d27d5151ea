import { beforeEach, expect, test, vi } from 'vitest';
import { selfStore, userStore } from '../../models/chat/wire/testing';
import { ClubMemberType } from '../../models/club/enums';
import { fromSocket } from './fromSocket';

beforeEach(() => void vi.clearAllMocks());

const member = { id: '8', avatar: '', nickname: 'Mia', vip: 3 };
const words = { id: 'm', msg_type: 1, msg: { text: 'hi' } };

test.each([
  ['a club message', () => fromSocket.club({ from: 8, to: 30, msg: { ...words, send_user: member } }, 5)],
  ['a world message', () => fromSocket.world({ from: 8, msg: { ...words, send_user: member } }, 5)],
  ['a party message', () => fromSocket.party({ from: 8, to: 40, msg: { ...words, userBase: member } }, 5)],
  [
    'a notice in a party',
    () =>
      fromSocket.party({ cmd: 'party_system_message', party_id: 40, type: 10, content: { user: member } }, 5),
  ],
  [
    'a friendship',
    () => fromSocket.private({ cmd: 'become_friend', from: 8, data: { type: 2, friend: member } }, 5),
  ],
])('%s adds its member to the user cache', (_, arrive) => {
  arrive();
  expect(userStore.setUserBySocket.mock.calls).toEqual([[member]]);
});

test('a message changes the cached data of its sender only', () => {
  fromSocket.club({ from: 8, to: 30, msg: { ...words, send_user: { id: 9, vip: 200 } } }, 5);
  expect(userStore.setUserBySocket).not.toHaveBeenCalled();
});

test('a match makes friends, a game that paid out reloads the balance', async () => {
  const content = { me_id: 7, he_id: 9, friend_resoult: 1, packet_id: 4 };
  fromSocket.private({ cmd: 'private_system_msg', from: 9, data: { type: 10, content } }, 5);
  expect(selfStore.localMergeFriendList).toHaveBeenCalledWith('9', 0);
  await vi.waitFor(() => expect(selfStore.fetchFriendList).toHaveBeenCalled());

  const data = { event_id: 901, server_time: 2, message: { type: 11, content: {} } };
  fromSocket.world({ cmd: 'world_system_message', pos: 1, data }, 5);
  expect(selfStore.refresh).toHaveBeenCalledOnce();
});

test('notices about secretaries change their role in the own club list', () => {
  for (const type of [20, 24]) {
    const message = { type, content: { user: [{ id: 8 }] } };
    fromSocket.club({ cmd: 'club_system_message', club_id: 30, message }, 5);
  }
  expect(selfStore.operateClubSecretary.mock.calls).toEqual([
    ['30', [{ id: '8', type: ClubMemberType.Secretary }]],
    ['30', [{ id: '8', type: ClubMemberType.Normal }]],
  ]);
});
