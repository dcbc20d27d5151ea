import { beforeEach, expect, test } from 'vitest';
import { Device } from '../../service/testing/device';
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
