import { setTimeout as wait } from 'node:timers/promises';
import { beforeEach, expect, test } from 'vitest';
import { Device } from '../../service/testing/device';
import type { config as Config } from '../../src/core/config';
import type { createStores as CreateStores } from '../../src/core/registry';
import { en } from '../../src/i18n/en';
import { SocketStatus } from '../../src/models/chat';
import type { CompetitionRankingRow } from '../../src/models/competition';
import { type Hands, nameOf } from './hands';
import { tickerOn } from './places';
import { freshWorlds, service, signIn } from './world';

// Tests of pages whose content changes while they are open.
freshWorlds();
let me: Hands;
beforeEach(async () => {
  me = await signIn('10001', { system: 'android' });
});

test('an open competition shows who leads now, and who has won', async () => {
  const fan = await Device.signIn(service, '10005');
  const ranking = async () => {
    const { body } = await fan.call('GET', '/competition/ranking?pos=0&limit=99');
    return body.list as CompetitionRankingRow[];
  };
  service.control.change(fan.id, { diamond: 1_000_000 });
  /** Gives the last entry of the ranking the most likes. Returns its new line in the list. */
  const overtake = async () => {
    const last = (await ranking()).at(-1)!;
    const body = { submit_id: last.submit_id, like_num: 900, private_flag: 1 };
    expect((await fan.call('POST', '/competition/like', body)).status).toBe(200);
    return `1. ${last.user!.nickname}`;
  };
  await me.open('WorldActivityScreen');
  await me.press(en.ChineseOk.trim());
  while (me.swipe('up'));
  await me.see(`1. ${(await ranking())[0].user!.nickname}`);
  await me.see(await overtake());

  const { now } = service.control.clock({ by: 7 * 86_400_000 });
  await me.see(await overtake()); // likes still count for a while after the contest has ended
  service.control.clock({ at: now + 3_600_000 });
  while (me.swipe('down'));
  await me.see(en.competitionFinished);
});

test('likes go to the entry whose heart was pressed, wherever it has moved', async () => {
  const { worldActivityStore: store } = me.phone.exported<typeof CreateStores>('createStores')();
  const likesOf = (submitId: unknown) => store.result.find((row) => row.submit_id === submitId)!.like_num;
  const heart = (submitId: unknown) =>
    me.controls().find((view) => nameOf(view) === `${en.like} ${likesOf(submitId)}`);
  await me.open('WorldActivityScreen');
  await me.press(en.ChineseOk.trim());
  const [first, second] = await me.until('The podium', () => store.showList.length > 2 && store.showList);
  while (me.swipe('up'));
  const spot = me.phone.window.place(await me.until('The hearts', () => heart(first.submit_id)));
  await wait(400); // she sees where the hearts are now
  await me.press(heart(second.submit_id)!);
  await me.press(`${en.like} 10`);
  await me.press(en.praiseCompetitionAlertConfirmBtn);

  // The entry takes the first place, and the other one comes under the finger.
  await me.until('The new leader', () => store.showList[0].submit_id === second.submit_id);
  await me.press(`${en.like} 99`);
  await me.until('The likes', () => likesOf(second.submit_id) === second.like_num + 109);
  expect(likesOf(first.submit_id)).toBe(first.like_num);
  const now = me.phone.window.place(await me.until('Its heart', () => heart(second.submit_id)));
  expect(Math.abs(now.x - spot.x)).toBeLessThan(20); // where the other heart was
});

test('a press on a conversation that has just moved away does not open the one in its place', async () => {
  me.phone.exported<typeof Config>('config').timeToReact = 300;
  const { appStore } = me.phone.exported<typeof CreateStores>('createStores')();
  const { window } = me.phone;
  const names = ['林悦然', 'Grace Whitfield'];
  const [yueran, grace] = names.map(
    (name) => () => me.controls().find((view) => nameOf(view).startsWith(`${name}, `)),
  );
  const write = (from: string, text: string) => service.control.message(from, { to: '10001', text });
  await me.press(new RegExp(`^${en.myMessage}`));
  write('10002', 'Are you there?');
  await me.until('Her message', () => yueran() && nameOf(yueran()!).includes('Are you there?'));
  await wait(400);
  const { x, y } = window.place(yueran()!);
  const press = () => me.tap(me.at(x + 100, y + 20)!);
  write('10003', 'Good evening');
  await me.until('The new first row', () => grace() && window.place(grace()!).y === y);
  await press();
  await wait(350);
  expect(appStore.route?.current).toBe('Messages');
  await press();
  await me.see('Good evening');
  await me.until('The chat', () => appStore.route?.current === 'ChatMain');
});

test("the world channel's ticker stays when a moderator deletes the newest messages", async () => {
  const { worldChatStore, appStore } = me.phone.exported<typeof CreateStores>('createStores')();
  const isInChannel = () => appStore.route?.current === 'WorldChat';
  const waits = () => worldChatStore.worldChatBubbleList.length > 0;
  await me.until('What was said before', waits);
  while (waits()) {
    await me.open('WorldChat'); // marks its messages as read
    await me.until('The channel', isInChannel);
    while (isInChannel()) await me.back(); // more than once: the rules may cover the channel
  }
  const words = () => {
    const ticker = tickerOn(me);
    return ticker && nameOf(ticker);
  };
  for (let taken = 0; taken < 3; taken++) {
    const before = await me.until('The ticker', words);
    const pos = worldChatStore.lastWorldChatBubble?.socketPos ?? undefined;
    service.control.world({ pos, status: SocketStatus.Delete });
    await me.until('Another message', () => words() && words() !== before);
  }
  await me.press(tickerOn(me)!);
  await me.until('The channel', isInChannel);
});

test('the dialogs of the settings close when the network is lost', async () => {
  await me.open('SetInfoScreen');
  const dialogs = [
    [en.setInvisable, en.openInvisable],
    [en.setAddress, en.setFlagAddressHideTitle],
    [en.clearCache, en.sureClearCache],
    [en.officialAccounts, en.followWechatOfficialAccountsTitle],
  ];
  const line = (isConnected: boolean) =>
    me.phone.tell('netInfo.networkStatusDidChange', { type: 'wifi', isConnected, details: null });
  for (const [control, title] of dialogs) {
    const words = me.read();
    await me.press(new RegExp(`^${control}`));
    await me.until(title, () => me.read() !== words && me.read().includes(title));
    line(false);
    await me.see(en.networkUnconnected);
    await me.until(`No more "${title}"`, () => me.read().split(title).length === words.split(title).length);
    line(true);
  }
});
