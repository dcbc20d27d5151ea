import { setTimeout as wait } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { Device } from '../../service/testing/device';
import type { createStores as CreateStores } from '../../src/core/registry';
import type { ui as Ui } from '../../src/core/ui';
import { outside, tickerOn } from './places';
import { freshWorlds, service, signIn } from './world';

freshWorlds();

const yueran = '10002';
/** Until a page has its data. */
const settling = 1500;

/** One that the member could join. */
async function strangeClub(own: { id: unknown }[]): Promise<string> {
  const device = await Device.signIn(service, yueran);
  const { body } = await device.call('GET', '/clubs?pos=0&limit=50');
  const known = new Set(own.map(({ id }) => String(id)));
  return (body.list as { id: unknown }[]).map(({ id }) => String(id)).find((id) => !known.has(id))!;
}

test('no control of any page lies under the ticker of the world channel for good', async () => {
  const me = await signIn('10001', { system: 'android' });
  const ui = me.phone.exported<typeof Ui>('ui');
  const stores = me.phone.exported<typeof CreateStores>('createStores')();
  const clubId = await me.until('a club', () => stores.selfStore.createClubList[0]?.id);
  const other = { clubID: await strangeClub(stores.selfStore.allClubList) };
  const club = { clubId: String(clubId) };
  const type = 'bind';
  const pages: Record<string, object | undefined> = {
    ...{ PersonalDetailsScreen: undefined, EditNicknameScreen: {}, EditPetScreen: {}, EditSportScreen: {} },
    EditInfoScreen: { title: 'About Me', value: '', type: 1 },
    OffencePage: { user_id: yueran },
    ...{ Taskhall: undefined, MyTaskScreen: { userID: '10001', isSelf: true }, TaskHistoryScreen: undefined },
    EditTaskScreen: { oldTaskDesc: 'Sing', taskId: 1, content_type: 1, reward: 50, shot: 0 },
    ...{ ClubSearchScreen: undefined, ClubRequestScreen: other },
    ...{ ClubMemberManagement: club, ClubInvitingMembers: club, ClubSecretaryScreen: club },
    ClubAddSecretaryScreen: { ...club, type: 'new' },
    ClubSetSecretaryMoneyScreen: { ...club, type: 'new', secretaries: [yueran] },
    ...{ ClubManageSecretaryScreen: club, ClubmessageScreen: undefined },
    ...{ ClubTipMembersListScreen: club, ClubTaskScreen: club, ClubSetTaskScreen: club },
    FinishedMissionScreen: { userID: yueran, nickname: 'Y' },
    HomePage: { userID: yueran },
    ...{ FriendRequestListScreen: undefined, NotificationListScreen: undefined },
    ...{ BigMoneyScreen: undefined, MyAccountScreen: undefined, MyGiftScreen: undefined },
    ...{ MyGiftListScreen: { type: 'send' }, MyPacketListScreen: undefined, GetPacketListScreen: undefined },
    ...{ PurchaseHistoryScreen: undefined, GetPayScreen: undefined, GetAlipayScreen: undefined },
    ...{ BindAlipayScreen: { type }, BindAlipayPassportScreen: { type }, AlipayListScreen: undefined },
    ...{ GetCodeScreen: undefined, WithdrawRatioScreen: undefined, UserIdentifyScreen: undefined },
    EmojManagerScreen: {},
    ...{ ResetPasswordScreen: undefined, SwitchLanguageScreen: undefined },
    ...{ AboutCorvidaScreen: undefined, AccountSettingScreen: undefined },
    ...{ LifestyleMainScreen: undefined, MyLifestyleScreen: undefined },
    ...{ InviteOtherScreen: undefined, WechatShareScreen: undefined, InviteRecordScreen: undefined },
    ...{ WorldWallScreen: undefined, WorldWallNotificationScreen: undefined },
    ...{ ChoosePositionScreen: {}, CustomPositionScreen: undefined, RankTab: {} },
  };
  const covered: string[] = [];
  for (const [name, params] of Object.entries(pages)) {
    ui.open(name as 'HomePage', params as never);
    await me.until(name, () => stores.appStore.route?.current === name);
    await wait(settling);
    if (!tickerOn(me)) covered.push(`${name}: no ticker`);
    covered.push(...outside(me).map((control) => `${name}: ${control}`));
    await me.back();
  }
  expect(covered).toEqual([]);
}, 180_000);
