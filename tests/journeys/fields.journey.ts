import { readdirSync, readFileSync } from 'node:fs';
import type { Frame, Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { Device } from '../../service/testing/device';
import type { PageName, Routes } from '../../src/core/ui';
import { PackType } from '../../src/models/chat/enums';
import type { GiftItem } from '../../src/models/gift';
import type { LifestyleMerchantDetail } from '../../src/models/lifestyle';
import { bundle, journey } from './browser';
import { press } from './hand';

const j = journey();
type App = Page | Frame;

/** JSX in the built code that renders a `Field`, or a component whose name says that it contains one. */
const uses = /\.jsxs?\)\(\w+\.\w*(?:Field|FieldRow|Input|TextArea|AmountCard),\{/g;
/** All matches of `uses`: the name of the file, and the code with the field's props. */
const places: string[] = [];

/** Gives each component that `uses` finds a prop with its index in `places`. */
const marked = (code: string, file: string) =>
  code.replace(uses, (use, at) => {
    const place = `${file.split('-')[0]}: ${code.slice(at + 6, at + 200)}`;
    if (!places.includes(place)) places.push(place);
    return `${use}"place-${places.indexOf(place)}":1,`;
  });

const folder = `${bundle}/_expo/static/js/web`;
for (const file of readdirSync(folder)) marked(readFileSync(`${folder}/${file}`, 'utf8'), file);

/** Fields that this test leaves out, found by their code. */
const untried = [
  /^Debug/,
  /SmsCodeInput|codeLength/, // `signIn.journey.ts` types SMS codes
  /placeholder:\w\.placeholder,placeholderTextColor/, // the text field of dialogs: none has one at present
];

/** React's internal node of a component. */
interface Fiber {
  return: Fiber | null;
  memoizedProps?: { navigation?: { dispatch(action: object): void; getState(): { routeNames: string[] } } };
}

/** Opens a page by its name, as soon as a navigator that has this page is rendered. */
const openPage = (app: App, page: string, params: object) =>
  app.waitForFunction(
    ([name, params]) => {
      for (const element of document.querySelectorAll('[role]')) {
        const key = Object.keys(element).find((name) => name.startsWith('__reactFiber'));
        let fiber = (element as unknown as Record<string, Fiber | null>)[key ?? ''];
        for (; fiber; fiber = fiber.return) {
          const navigation = fiber.memoizedProps?.navigation;
          if (!navigation?.getState().routeNames.includes(name)) continue;
          navigation.dispatch({ type: 'OPEN', payload: { name, params, key: name + Date.now() } });
          return true;
        }
      }
    },
    [page, params] as const,
  );

/** The indexes in `places` of the components around a field, from the inside out. */
const placesOf = (field: Locator): Promise<number[]> =>
  field.evaluate((element) => {
    const key = Object.keys(element).find((name) => name.startsWith('__reactFiber'))!;
    let fiber = (element as unknown as Record<string, Fiber | null>)[key];
    const found: number[] = [];
    for (; fiber; fiber = fiber.return)
      for (const name in fiber.memoizedProps)
        if (name.startsWith('place-')) found.push(Number(name.slice('place-'.length)));
    return found;
  });

/** Types a text's last letter, and then the other letters before it: the cursor must not jump to the end. */
async function type(field: Locator): Promise<void> {
  const { keyboard } = field.page();
  const { name, takesDigits, maxLength } = await field.evaluate((input: HTMLInputElement) => ({
    name: input.ariaLabel ?? input.placeholder,
    takesDigits: input.type === 'tel' || ['numeric', 'decimal'].includes(input.inputMode),
    maxLength: input.maxLength,
  }));
  const text = (takesDigits ? '1234' : 'abcd').slice(0, maxLength < 0 ? 4 : maxLength);
  await press(field);
  await keyboard.press('ControlOrMeta+A');
  await keyboard.type(text.slice(-1));
  await keyboard.press('ArrowLeft');
  await keyboard.type(text.slice(0, -1));
  const there = await field.inputValue();
  expect(`${name}: ${there.replace(/[^a-z\d]/g, '')}`).toBe(`${name}: ${text}`);
}

/** Types into all fields on screen, and returns their indexes in `places`. */
async function typeEverywhere(app: App): Promise<number[]> {
  const reached: number[] = [];
  const fields = app.locator(':is(input, textarea):not([data-typed], [readonly]):visible');
  await fields.first().waitFor();
  while (await fields.count()) {
    const found = await placesOf(fields.first());
    expect(found, 'A text field that is no `Field`').not.toEqual([]);
    reached.push(...found);
    const name = String(Date.now());
    await fields.first().evaluate((field, name) => {
      field.dataset.typed = name;
    }, name);
    await type(app.locator(`[data-typed="${name}"]`));
  }
  return reached;
}

test.skipIf(process.env.APP).each(['phone', 'computer'] as const)(
  'on a %s, every text field takes typed text at the cursor',
  async (device) => {
    j.replaceVersion(marked);
    const leo = '10001';
    const reached = new Set<number>();
    let app: App;
    const tryFields = async () => {
      for (const place of await typeEverywhere(app)) reached.add(place);
    };
    /** Opens a page, calls `way` to reach its fields, and types into them. */
    const visit = async <Name extends PageName>(
      page: Name,
      params?: Routes[Name],
      way?: () => Promise<void>,
    ) => {
      await openPage(app, page, params ?? {});
      await way?.();
      await tryFields();
    };

    app = await j[device]();
    await tryFields();
    await press(app, 'Use Password');
    await tryFields();
    await visit('Mobile', { mobile: '' });
    await visit('Password', { mobile: '13800000001', captcha: '1234' });

    j.service.control.change(leo, { flag_check: 0, gender: 0, register_steps: [{ step: 2 }, { step: 3 }] });
    app = await j[device]();
    await j.enter(app, leo);
    await visit('BasicInformationScreen');
    await visit('PerfectInformationScreen');

    // Makes Leo a woman: women have all fields that men have, and some more.
    j.service.control.change(leo, { flag_check: 2 });
    const member = await Device.signIn(j.service, leo);
    const ask = async <Answer>(path: string) => (await member.call('GET', path)).body as Answer;
    const first = async <Row = { id: string }>(path: string) => (await ask<{ list: Row[] }>(path)).list[0];
    const { list: parties } = await ask<{ list: { id: string; user: { id: string } }[] }>('/party?type=1');
    const isOwn = ({ user }: (typeof parties)[0]) => String(user.id) === leo;
    const merchant = await ask<LifestyleMerchantDetail>('/lifestyle/merchant_info?id=1');
    const giftItem = await first<GiftItem>('/gifts');
    const post = await first('/world_moment');
    const clubs = j.service.control.clubs();
    const clubId = clubs.find(({ owner }) => owner === leo)!.id;
    const [friend, stranger] = ['10002', '10020'];

    app = await j[device]();
    await j.enter(app, leo);
    await visit('EditNicknameScreen', {});
    await visit('EditPetScreen', {});
    await visit('EditInfoScreen', { title: 'Signature', value: '' });
    await visit('EditInfoScreen', { title: 'Signature', value: '', kind: 'counted' });
    await visit('PersonalDetailsScreen');
    await visit('OffencePage', { user_id: friend });
    await visit('EditTaskScreen', { oldTaskDesc: 'Sing', taskId: 1, content_type: 1, reward: 50, shot: 0 });
    await visit('ResetPasswordScreen');
    await visit('AppRouteVipCodeScreen', { inAppRoute: true });
    await visit('InviteOtherScreen');

    await visit('ChatMain', { userId: friend });
    await visit('SendGiftScreen', { giftItem, receiver_id: stranger, isFriend: false });
    await visit('SendWorldWallScreen2', { type: 'photos', sources: [] });
    await visit('WorldWallDetailScreen', { itemId: post.id });
    await visit('CustomPositionScreen');
    await visit('QuestionInputMoneyScreen');
    await visit('ReserveScreen', { dataSource: { ...merchant, info: merchant } });

    await visit('ClubSearchScreen');
    await visit('ClubRequestScreen', { clubID: clubs.at(-1)!.id, clubName: '' });
    await visit('ClubNameScreen', { type: 'create' });
    await visit('ClubDescScreen', { type: 'create' });
    await visit('ClubMoneyScreen', { type: 'create' }, () =>
      press(app.getByRole('radio', { name: 'Other' })),
    );
    await visit('ClubSetSecretaryMoneyScreen', { clubId, type: 'new', secretaries: [friend] });
    await visit('ClubSetTaskScreen', { clubId });
    await visit('ClubmessageScreen', undefined, () => press(app, 'Reply'));
    await visit('StartClubGameScreen', { clubId }, () => press(app, 'Edit challenge'));
    await visit('SendPacket', { type: PackType.Reward, clubId });

    await visit('PartyStartScreen', {});
    await visit('PartyNameScreen', {});
    await visit('PartyAreaScreen');
    await visit('PartyChooseCityScreen');
    await visit('PartyRedEnvelopesScreen', {}, () => press(app.getByRole('radio', { name: 'Other Amount' })));
    const { id: partyId } = parties.find((party) => !isOwn(party))!;
    await visit('PartyApplyJoinScreen', { partyId, ticketHotelFlag: 1 });
    await visit('PartyDetailScreen', { partyId: parties.find(isOwn)!.id }, async () => {
      await press(app, 'Settings');
      await press(app, 'Cancel Event');
      await press(app, 'Yes'); // shows the field for the guests' reward
    });

    await visit('BindAlipayScreen', { type: 'bind' });
    await visit('BindAlipayPassportScreen', { type: 'bind' });
    await visit('UserIdentifyScreen');
    await visit('GetAlipayScreen');
    await visit('GetCodeScreen');
    await visit('BigMoneyScreen');
    await press(app, 'Help');
    await tryFields();

    const isUntried = (place: string) => untried.some((code) => code.test(place));
    const missed = places.filter((place, at) => !reached.has(at) && !isUntried(place));
    expect(missed, 'Visit these fields, or say in `untried` why not').toEqual([]);
  },
  600_000,
);
