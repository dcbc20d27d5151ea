import { beforeEach, expect, test, vi } from 'vitest';
import type { config as Config } from '../../src/core/config';
import type { createStores as CreateStores } from '../../src/core/registry';
import { en } from '../../src/i18n/en';
import { type Hands, roleOf } from './hands';
import { freshWorlds, service, signIn } from './world';

freshWorlds();

type Page = Parameters<Hands['open']>;

let me: Hands;
/** Makes the service send the responses to POST and PUT requests, which it holds back until then. */
let respond: () => void;
beforeEach(async () => {
  me = await signIn('10001', { system: 'android' });
  const late = new Promise<void>((resolve) => {
    respond = resolve;
  });
  for (const method of ['POST', 'PUT'])
    service.control.faults({ path: '/*', method, hold: () => late, times: 9 });
});

test('a switch that is pressed twice before the response sends one request', async () => {
  const { selfStore } = me.phone.exported<typeof CreateStores>('createStores')();
  const clubId = await me.until('a club', () => selfStore.createClubList[0]?.id);
  await me.open('ClubTaskScreen', { clubId: String(clubId) });
  const find = () => me.controls().find((view) => roleOf(view) === 'switch');
  const excused = await me.until('a member', find);
  const sent = vi.spyOn(me.phone.network, 'fetch');
  await me.press(excused);
  await me.press(excused);
  respond();
  await me.until('the switch, on', () => Object(find()?.props.accessibilityState).checked);
  expect(sent.mock.calls.filter(([url]) => url.endsWith('/white_list'))).toHaveLength(1);
});

test('a member can write to the support again before the last message has arrived', async () => {
  await me.open('SetInfoScreen');
  await me.press(en.contactUs);
  const words = ['Good morning', 'Is anybody there?'];
  for (const text of words) {
    await me.type(en.chatInput, text);
    await me.press(en.send);
  }
  respond();
  await vi.waitFor(() => {
    const [{ messages }] = service.control.support();
    expect(messages.filter(({ from }) => from === 'visitor').map(({ text }) => text)).toEqual(words);
  });
});

test('a form shows the loading indicator while the service works', async () => {
  const { selfStore, renderStore } = me.phone.exported<typeof CreateStores>('createStores')();
  me.phone.exported<typeof Config>('config').lateLoading = 50;
  const clubId = String(await me.until('a club', () => selfStore.createClubList[0]?.id));
  const forms: [page: Page, press: () => Promise<void>][] = [
    [
      ['EditNicknameScreen', {}],
      async () => {
        await me.type(en.editModify + en.nickname, 'Leon');
        await me.press(en.save);
      },
    ],
    [
      ['ClubSetTaskScreen', { clubId }],
      async () => {
        await me.press(en.photoMission);
        await me.type(en.missionContent, 'Your oldest door handle');
        await me.press(en.confirm);
      },
    ],
    [['GetCodeScreen'], () => me.type(en.inputSmsCode, '1234')],
    [
      ['ClubNameScreen', { type: 'update', clubId }],
      async () => {
        await me.type(en.enterYourClubName, 'Night Owls');
        await me.press(en.save);
      },
    ],
  ];
  const still: string[] = [];
  for (const [page, press] of forms) {
    await me.open(...page);
    let come = () => {};
    const late = new Promise<void>((resolve) => {
      come = resolve;
    });
    service.control.faults({ path: '/*', status: 500, hold: () => late, times: 99 });
    await press();
    await me
      .until(`${page[0]}: a sign of work`, () => renderStore.loading.isShow)
      .catch(() => still.push(page[0]));
    service.control.noFaults();
    come();
    await me.until('the end of it', () => !renderStore.loading.isShow);
  }
  expect(still).toEqual([]);
});
