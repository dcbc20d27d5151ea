import { expect, test } from 'vitest';
import type { Ui } from '../../src/core/ui';
import { en } from '../../src/i18n/en';
import { PackType } from '../../src/models/chat/enums';
import { isField } from './native/views';
import { samplePages } from './pages';
import { freshWorlds, service, signIn, systems } from './world';

freshWorlds();

const small = { size: { width: 320, height: 568 }, insets: { top: 24, left: 0, right: 0, bottom: 0 } };

test.each(systems)('%s: the keyboard covers no field', async (system) => {
  const me = await signIn('10001', { system, ...small });
  const { keyboard, window } = me.phone;
  const bottomOf = (field: Parameters<typeof window.place>[0]) => {
    const { y, height } = window.place(field);
    return Math.round(y + height);
  };
  const pages = {
    [en.chatInput]: () => me.open('ChatMain', { userId: '10003' }),
    [en.totalMoney]: () => me.open('SendPacket', { type: PackType.World }),
  };
  for (const [name, open] of Object.entries(pages)) {
    await open();
    await me.press(name);
    for (const field of me.controls().filter(isField)) {
      await me.press(field);
      await expect.poll(() => bottomOf(field)).toBeLessThanOrEqual(keyboard.top);
    }
    keyboard.blur();
  }
});

test('an unfinished reply to a comment returns with that comment, and appears in no other field', async () => {
  const me = await signIn('10001', { system: 'android' });
  const { WorldWallDetailScreen: post } = await samplePages(me);
  const begun = 'Come and see them';
  await me.open('WorldWallDetailScreen', post);
  await me.press(/So beautiful!$/);
  me.phone.keyboard.write(begun);
  await me.see(begun);

  me.phone.exported<Ui>('ui').openAbove('WorldWallDetailScreen', post!);
  await me.see(/So beautiful!/);
  expect(me.read()).not.toContain(begun);
  await me.press(/So beautiful!$/);
  await me.see(begun);
});

test('a comment stays in its field while its post is still being loaded', async () => {
  const me = await signIn('10001', { system: 'android' });
  const { WorldWallDetailScreen: post } = await samplePages(me);
  service.control.faults({ path: `/world_moment/${post!.itemId}`, hold: () => new Promise(() => {}) });
  const written = 'Come and see them';
  await me.open('WorldWallDetailScreen', post);
  await me.press(en.onlyVisableToYouTwo);
  me.phone.keyboard.write(written);
  await me.press(en.send);
  await me.see(written);
});
