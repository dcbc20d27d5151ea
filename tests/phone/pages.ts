import { Device } from '../../service/testing/device';
import type { createStores as CreateStores } from '../../src/core/registry';
import type { PageName, PlainPage, Routes } from '../../src/core/ui';
import type { Hands } from './hands';
import { service } from './world';

export type Told = { [Name in PageName]?: Routes[Name] };

const yueran = '10002';

const plain: PlainPage[] = [
  ...(['EditProfileScreen', 'PersonalDetailsScreen', 'Avatar', 'DemoVideoScreen'] as const),
  ...(['Taskhall', 'TaskHistoryScreen', 'ClubSearchScreen', 'ClubmessageScreen'] as const),
  ...(['FriendRequestListScreen', 'NotificationListScreen', 'BigMoneyScreen', 'MyAccountScreen'] as const),
  ...(['MyGiftScreen', 'MyPacketListScreen', 'GetPacketListScreen', 'PurchaseHistoryScreen'] as const),
  ...(['GetPayScreen', 'GetAlipayScreen', 'AlipayListScreen', 'GetCodeScreen'] as const),
  ...(['WithdrawRatioScreen', 'UserIdentifyScreen', 'ResetPasswordScreen', 'SwitchLanguageScreen'] as const),
  ...(['AboutCorvidaScreen', 'AccountSettingScreen', 'SetInfoScreen', 'AgreeScreen'] as const),
  ...(['PrivacyScreen', 'WithdrawAgreementScreen', 'LifestyleMainScreen', 'MyLifestyleScreen'] as const),
  ...(['MineInviter', 'InviteOtherScreen', 'WechatShareScreen', 'InviteRecordScreen'] as const),
  ...(['WorldWallScreen', 'WorldWallNotificationScreen', 'CustomPositionScreen', 'WorldChat'] as const),
  ...(['WorldQuestionStartScreen', 'QuestionInputMoneyScreen'] as const),
  ...([
    'RankPrivilegeScreen',
    'AnimalsGameMainScreen',
    'GameRecordScreen',
    'AnimalGameHistoryScreen',
  ] as const),
  ...(['PartyTabScreen', 'PartyAreaScreen', 'PartyChooseCityScreen', 'PartyApplyJoinConfirmScreen'] as const),
];

/** Pages of the signed-in member, with something of the seeded world for each to be about. */
export async function samplePages({ phone, until }: Hands): Promise<Told> {
  const stores = phone.exported<typeof CreateStores>('createStores')();
  const clubId = await until('a club', () => stores.selfStore.createClubList[0]?.id);
  const own = { clubId: String(clubId) };
  const device = await Device.signIn(service, yueran);
  const ids = async (path: string, id = 'id') => {
    const { body } = await device.call('GET', path);
    return (body.list as Record<string, unknown>[]).map((row) => String(row[id]));
  };
  const known = new Set(stores.selfStore.allClubList.map(({ id }) => String(id)));
  const strange = (await ids('/clubs?pos=0&limit=50')).find((id) => !known.has(id))!;
  const [openParty] = await ids('/party?type=1');
  const [partyId] = await ids('/party/chat_list');
  const [itemId] = await ids('/world_moment');
  const [draw] = await ids('/guess/handicapHistory');
  const [submit_id] = await ids('/competition/submit_list', 'submit_id');
  phone.takePicture(900, 1200);
  const cardData = { grade: 2, mask_money_cost: 100, mask_diamond_receive: 100 };
  return {
    ...Object.fromEntries(plain.map((name) => [name, undefined])),
    ...{ EditNicknameScreen: {}, EditPetScreen: {}, EditSportScreen: {} },
    EditInfoScreen: { title: 'About Me', value: '', type: 1 },
    OffencePage: { user_id: yueran },
    MyTaskScreen: { userID: '10001', isSelf: true },
    EditTaskScreen: { oldTaskDesc: 'Sing', taskId: 1, content_type: 1, reward: 50, shot: 0 },
    ...{ HomePage: { userID: yueran }, AlbumScreen: { type: 'edit', userID: '10001' } },
    ...{ ChatMain: { userId: yueran }, ChatSetScreen: { userId: yueran }, EmojManagerScreen: {} },

    ...{ ClubDetailScreen: { clubID: strange }, ClubRequestScreen: { clubID: strange, clubName: 'C' } },
    ...{ ClubMainScreen: { type: 'self', club: own }, ClubSetting: { ...own, type: 'self' } },
    ...{ ClubNameScreen: { type: 'create' }, ClubGenderScreen: { type: 'update', ...own } },
    ...{ ClubDescScreen: { type: 'update', ...own }, ClubTimeScreen: { type: 'update', ...own } },
    ...{ ClubMoneyScreen: { type: 'update', ...own }, ClubMemberManagement: own, ClubInvitingMembers: own },
    ...{ ClubSecretaryScreen: own, ClubAddSecretaryScreen: { ...own, type: 'new' } },
    ClubSetSecretaryMoneyScreen: { ...own, type: 'new', secretaries: [yueran] },
    ClubManageSecretaryScreen: own,
    ClubUpdateScreen: { ...own, isCanUpdateClub: true, isOwner: true, isSecretary: false },
    ClubRequestVideoScreen: { clubID: strange },
    ...{
      ClubTipMembersListScreen: own,
      ClubTaskScreen: own,
      ClubSetTaskScreen: own,
      StartClubGameScreen: own,
    },
    FinishedMissionScreen: { userID: yueran, nickname: 'Y' },

    ...{ PartyDetailScreen: { partyId: openParty }, PartyChat: { partyId } },
    PartyApplyJoinScreen: { partyId: openParty, ticketHotelFlag: 1 },
    ...{ PartyApplyHandleListScreen: { partyId }, PartyMembersListScreen: { partyId } },
    ...{ InviteOthersScreen: { partyId }, PartyStartScreen: {}, PartyNameScreen: {} },
    PartyRedEnvelopesScreen: {},

    ...{ MyGiftListScreen: { type: 'send' }, BindAlipayScreen: { type: 'bind' } },
    BindAlipayPassportScreen: { type: 'bind' },
    ...{
      AppRouteVipCodeScreen: { inAppRoute: true },
      AppRouteActivateCodeScreen: { cardData, inAppRoute: true },
      SendPacket: { type: 2, ...own },
    },
    ...{ LifestyleBrandDetailsScreen: { id: 1 }, CollectionScreen: { merchantId: 1 } },
    ...{ InvitePrize: {}, InviterDetailScreen: { inviter_id: yueran }, RankTab: {} },
    ...{ WorldWallDetailScreen: { itemId }, ChoosePositionScreen: {} },
    SendWorldWallScreen2: { type: 'photos', sources: [`file://${phone.album[0]}`] },
    ...{ AnimalsGameDailyScreen: { id: draw }, SelectAnswerQuestionScreen: { is4SelectQuestion: true } },
    ...{ WorldActivityScreen: {}, WorldActivityAllScreen: {}, ActivityDetailScreen: { submit_id } },
  };
}
