import { expect, test } from 'vitest';
import { createStores } from '../../core/registry';
import { chatBuilder } from './chatBuilder';
import { ChatType, PacketChatStatus } from './enums';
import { imageUtil } from './imageUtil';

createStores().selfStore = { userInfo: { id: '7' } } as never;
createStores().appStore = {
  timeCorrect: { serveTime: Date.now() + 3.6e6, localTime: performance.now() },
} as never;

test('the owner of a message is the signed-in member, or "world" in the world channel', () => {
  const built = chatBuilder.buildText(123, ChatType.Private, 8, { text: '' });
  expect(built).toMatchObject({ owner: '7', target: '123', sender: '8' });
  expect(built.createTime - Date.now()).toBeGreaterThan(3.5e6);
  expect(built.id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  expect(chatBuilder.buildText('world', ChatType.World, 8, {}, 0, undefined, '')).toMatchObject({
    owner: 'world',
    createTime: 0,
    id: '',
  });
});

test('a gift gets an id that both phones can build, and a new packet is unopened', () => {
  expect(chatBuilder.buildGift(9, ChatType.Private, 7, { recordId: 55 }, 1, undefined, '').id).toBe(
    '7_9_new_gift_55',
  );
  const content = { status: PacketChatStatus.Receive };
  const packet = chatBuilder.buildPacket(9, ChatType.Club, 7, content);
  expect([packet.content.status, content.status]).toEqual([
    PacketChatStatus.UnReceive,
    PacketChatStatus.Receive,
  ]);
});

test('pictures shrink to fit into the conversation, and those without a size get a default one', () => {
  // The test's window is 375 wide: pictures take at most 169 of it, stickers 131.
  expect(imageUtil.getImageSizeScale(1000, 500)).toBe(0.169);
  expect(imageUtil.getImageSizeScale(100, 100)).toBe(1);
  expect(imageUtil.getEmojSizeScale(100, 400)).toBe(0.4675);
  expect([0, -3, undefined, 'x', 300].map(imageUtil.fixWidith)).toEqual([174, 174, 174, 174, 300]);
  expect(imageUtil.fixHeight(null)).toBe(240);
});
