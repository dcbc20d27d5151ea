import { beforeAll, expect, test } from 'vitest';
import { createStores } from '../../core/registry';
import { type Chat, ChatContentType, ChatType, SocketStatus } from '../../models/chat';
import { chatBaseUtil } from './chatBaseUtil';

beforeAll(() => {
  Object.assign(createStores(), { selfStore: { userInfo: { id: '7' } } });
});

test('the previous message in the world channel is the next older one that the member can see', () => {
  const list = ['8 deleted', '8', '8 deleted', '9 deleted', '8 deleted', '7 deleted', '8'].map((line) => {
    const [sender, deleted] = line.split(' ');
    const socketStatus = deleted ? SocketStatus.Delete : SocketStatus.Normal;
    return { type: ChatType.World, contentType: ChatContentType.Text, sender, socketStatus } as Chat;
  });
  const before = list.map((_, index) => chatBaseUtil.getRealPrevWorldChat(list, index));
  expect(before.map((chat) => (chat ? list.indexOf(chat) : undefined))).toEqual([
    undefined, // a deleted message has no previous one
    5,
    undefined,
    undefined,
    undefined,
    6,
    undefined,
  ]);
});

test.each([
  ['8', 57, { isTop: true, positionStyle: { position: 'absolute', top: 11, left: 20 } }],
  ['8', 56, { isTop: false, positionStyle: { position: 'absolute', top: 106, left: 20 } }],
  ['7', 300, { isTop: true, positionStyle: { position: 'absolute', top: 254, right: 255 } }],
])("the bubble of actions is placed next to %s's message at %i", (sender, top, place) => {
  expect(chatBaseUtil.calcChatActionWrap(sender, 100, 40, 20, top)).toEqual(place);
});
