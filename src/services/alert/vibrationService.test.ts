import { beforeEach, expect, test, vi } from 'vitest';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { type Chat, ChatContentType } from '../../models/chat';
import { device } from '../../platform/device';
import { permissionStates } from '../../platform/permissions/index.node';
import { vibrations } from '../../platform/vibration/index.node';
import { vibrationService } from './vibrationService';

const facts = device.facts();
const me = '7';
const settle = () => new Promise((done) => setTimeout(done));
let now = 0;

beforeEach(() => {
  device.facts = () => ({ ...facts, platform: 'ios' });
  permissionStates.notification = 'granted';
  vibrations.length = 0;
  now += 60_000;
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  const friend = (user_id: string, flag_mask: number) => ({ user_id, flag_mask });
  Object.assign(createStores(), {
    selfStore: {
      userInfo: { id: me },
      friendList: { list: [{ group: 'A', items: [friend('1', 0), friend('2', 1)] }] },
      allClubList: [
        { id: '1', flag_disturb: 0 },
        { id: '2', flag_disturb: 1 },
      ],
    },
    partyChatStore: { getPartyChatInfo: (id: string) => (id === '1' ? { flag_no_disturb: 0 } : undefined) },
  });
});

const message = (target: string, sender = '9', contentType = ChatContentType.Text) =>
  ({ target, sender, contentType }) as Chat;
const { privateChatRequest, clubChatRequest, partyChatRequest } = vibrationService;

test.each<[string, (chats: Chat[]) => void, Chat[], boolean]>([
  ['a friend writes', privateChatRequest, [message('1', '1')], true],
  ['a muted friend', privateChatRequest, [message('2', '2')], false],
  ['a stranger', privateChatRequest, [message('3', '3')], false],
  ['I write from another phone', privateChatRequest, [message('1', me)], false],
  ['a friend takes a message back', privateChatRequest, [message('1', '1', ChatContentType.Recall)], false],
  ['a club', clubChatRequest, [message('1')], true],
  ['a muted club', clubChatRequest, [message('2')], false],
  ['a party', partyChatRequest, [message('1')], true],
  ['a party that I left', partyChatRequest, [message('2')], false],
])('whether the phone vibrates: %s', async (_, request, chats, vibrates) => {
  request(chats);
  await settle();
  expect(vibrations).toEqual(vibrates ? [config.vibration.duration] : []);
});

test('in a burst of messages, the phone vibrates only at intervals', async () => {
  for (const passed of [0, 1000, 600]) {
    now += passed;
    clubChatRequest([message('1')]);
    await settle();
  }
  expect(vibrations).toHaveLength(2);
});

test('neither Android nor a phone without the permission vibrates', async () => {
  permissionStates.notification = 'refused';
  await vibrationService.request();
  permissionStates.notification = 'granted';
  device.facts = () => facts;
  await vibrationService.request();
  expect(vibrations).toEqual([]);
});
