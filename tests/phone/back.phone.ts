import { expect, test } from 'vitest';
import { Device } from '../../service/testing/device';
import type { navigation as Navigation } from '../../src/app/navigation/Navigator';
import type { PageName } from '../../src/core/ui';
import { en } from '../../src/i18n/en';
import type { Payload } from '../../src/models/payload';
import { samplePages } from './pages';
import { enter, freshWorlds, service, signIn } from './world';

freshWorlds();

test("Android's back button leaves a dialog, a sheet, a page and at last the app", async () => {
  const me = await signIn('10001', { system: 'android' });
  await me.open('AccountSettingScreen');
  await me.press(en.lockAccount);
  await me.see(en.lockAccountContent);
  await me.back();
  await me.until('The dialog to leave', () => !me.read().includes(en.lockAccountContent));
  expect(me.read()).toContain(en.accountSettings);
  await me.back();
  await me.until('The page to leave', () => !me.read().includes(en.accountSettings));

  await me.press(en.chooseWhomToSee);
  const sheet = me.read();
  await me.back();
  await me.until('The sheet to leave', () => me.read() !== sheet);
  expect(me.phone.left).toBe(false);
  await me.back();
  await me.until('The app to close', () => me.phone.left);
});

test("Android's back button asks before it discards a text, and closes an unchanged page at once", async () => {
  const me = await signIn('10001', { system: 'android' });
  const closes = () => me.until('The page to leave', () => !me.read().includes(en.offence));
  await me.open('OffencePage', { user_id: '10002' });
  await me.back();
  await closes();

  await me.open('OffencePage', { user_id: '10002' });
  await me.type(en.detailCondition, 'He asks for money');
  await me.back();
  await me.press(en.cancel);
  await me.until('The question to leave', () => !me.read().includes(en.unfinished));
  expect(me.read()).toContain('He asks for money');
  await me.back();
  await me.press(en.leave.trim());
  await closes();
});

test('a page with an unfinished form can not be closed by a swipe; once it is empty, the page decides', async () => {
  const me = await signIn('10001', { system: 'ios' });
  const options = () =>
    me.phone.exported<typeof Navigation>('navigation').getCurrentOptions() as { gestureEnabled: boolean };
  const reservation = { reserve_id: '1', nickname: 'The Terrace', reserve_time: 0, num: 2 };
  for (const [page, params, field, allowed] of [
    ['OffencePage', { user_id: '10002' }, en.detailCondition, true],
    ['PartyStartScreen', { data: reservation }, en.partyDetail, false],
  ] as const) {
    await me.open(page, params as never);
    for (const [text, expected] of [
      ['Bring a lantern', false],
      ['', allowed],
    ] as const) {
      await me.type(field, text);
      expect(options().gestureEnabled).toBe(expected);
    }
  }
});

test('the question about an unfinished form does not appear while it is being sent, and closes with its page', async () => {
  const me = await signIn('10001', { system: 'android' });
  const asks = () => me.read().includes(en.unfinished);
  let answer = () => {};
  const hold = (path: string) => {
    const held = new Promise<void>((resolve) => {
      answer = resolve;
    });
    service.control.faults({ path, hold: () => held });
  };
  hold('/report/report_reason');
  await me.open('OffencePage', { user_id: '10002' });
  await me.press('Insults');
  await me.type(en.detailCondition, 'He asks for money');
  await me.press(en.submitToCorvida);
  await me.see(en._loading);
  await me.back();
  expect(asks()).toBe(false);
  answer();
  await me.until('The page to leave', () => !me.read().includes(en.offence));

  hold('/clubs/apply');
  await me.open('ClubRequestScreen', (await samplePages(me)).ClubRequestScreen);
  await me.type(en.interesting, 'I sing');
  await me.press(en.onlySend);
  await me.back();
  await me.see(en.unfinished);
  answer();
  await me.until('The question to leave', () => !asks());
});

test("Android's back button warns an applicant before it closes the app", async () => {
  const me = await enter('10041', { system: 'android' });
  await me.see(en.yourAuditionIsBeingScreened);
  await me.back();
  await me.see(en.ExitApplication);
  expect(me.phone.left).toBe(false);
  await me.back();
  await me.until('The app to close', () => me.phone.left);
});

test('a page that opens above one of its kind shows its own content, and the first one keeps its content', async () => {
  const me = await signIn('10001', { system: 'android' });
  const device = await Device.signIn(service, '10002');
  const nameOf = (id: string) => service.control.members().find((member) => member.id === id)!.nickname;
  const draws = (await device.call('GET', '/guess/handicapHistory')).body.list as Payload[];
  const places = await Promise.all(
    [1, 2].map(async (id) => (await device.call('GET', `/lifestyle/merchant_info?id=${id}`)).body),
  );
  for (const [page, [first, second]] of [
    ['HomePage', ['10002', '10003'].map((userID) => [{ userID }, nameOf(userID)])],
    ['AnimalsGameDailyScreen', draws.map(({ id, add_time }) => [{ id }, add_time])],
    ['LifestyleBrandDetailsScreen', places.map(({ id, name }) => [{ id }, name])],
    ['ReserveScreen', places.map((info) => [{ dataSource: { ...info, info } }, info.name])],
  ] as [PageName, [params: object, words: string][]][]) {
    for (const [params, words] of [first, second]) {
      await me.open(page, params as never);
      await me.see(words);
    }
    await me.back();
    await me.see(first[1]);
    expect(me.read()).not.toContain(second[1]);
    await me.back();
  }
});

test("the actions for one member close when another member's page opens", async () => {
  const me = await signIn('10001', { system: 'android' });
  const sheet = () => me.read().includes(en.cancel);
  await me.open('HomePage', { userID: '10002' });
  await me.press(en.reportTheUser);
  await me.until('The sheet', sheet);
  await me.open('HomePage', { userID: '10003' });
  await me.until('The page alone', () => !sheet());
});

test('a VIP code leads to its card again after going back', async () => {
  const me = await signIn('10043', { system: 'android' });
  const card = '￥298';
  await me.open('AppRouteVipCodeScreen', { inAppRoute: true });
  await me.type(en.enterVipCode, service.control.card({ grade: 1 }).code);
  await me.press(en.newNext);
  await me.see(card);
  await me.back();
  await me.until('The card to leave', () => !me.read().includes(card));
  await me.press(en.newNext);
  await me.see(card);
});
