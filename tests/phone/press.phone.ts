import { beforeEach, expect, test, vi } from 'vitest';
import type { createStores as CreateStores } from '../../src/core/registry';
import { en } from '../../src/i18n/en';
import { type Hands, roleOf } from './hands';
import { freshWorlds, service, signIn } from './world';

freshWorlds();

let me: Hands;
/** Until then, nobody hears what has become of anything. */
let answer: () => void;
beforeEach(async () => {
  me = await signIn('10001', { system: 'android' });
  const late = new Promise<void>((resolve) => {
    answer = resolve;
  });
  for (const method of ['POST', 'PUT'])
    service.control.faults({ path: '/*', method, hold: () => late, times: 9 });
});

test('a switch that is pressed again on a slow line asks once', async () => {
  const { selfStore } = me.phone.exported<typeof CreateStores>('createStores')();
  const clubId = await me.until('a club', () => selfStore.createClubList[0]?.id);
  await me.open('ClubTaskScreen', { clubId: String(clubId) });
  const find = () => me.controls().find((view) => roleOf(view) === 'switch');
  const excused = await me.until('a member', find);
  const sent = vi.spyOn(me.phone.network, 'fetch');
  await me.press(excused);
  await me.press(excused);
  answer();
  await me.until('the switch, on', () => Object(find()?.props.accessibilityState).checked);
  expect(sent.mock.calls.filter(([url]) => url.endsWith('/white_list'))).toHaveLength(1);
});

test('whoever writes need not wait until the last message has arrived', async () => {
  await me.open('SetInfoScreen');
  await me.press(en.contactUs);
  const words = ['Good morning', 'Is anybody there?'];
  for (const text of words) {
    await me.type(en.chatInput, text);
    await me.press(en.send);
  }
  answer();
  await vi.waitFor(() => {
    const [{ messages }] = service.control.support();
    expect(messages.filter(({ from }) => from === 'visitor').map(({ text }) => text)).toEqual(words);
  });
});
