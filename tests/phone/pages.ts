import { Device } from '../../service/testing/device';
import type { stacks as Stacks } from '../../src/app/navigation/stacks';
import { FileCacheType } from '../../src/core/enums';
import type { createStores as CreateStores } from '../../src/core/registry';
import type { PageName, Routes } from '../../src/core/ui';
import type { chatDao as ChatDao } from '../../src/db/chatDao';
import { en } from '../../src/i18n/en';
import type { PacketDetailInfo } from '../../src/models/chat';
import { ChatType } from '../../src/models/chat/enums';
import type { GiftItem } from '../../src/models/gift';
import type { LifestyleMerchantDetail } from '../../src/models/lifestyle';
import type { PartyMember } from '../../src/models/party';
import type { WorldWallPost } from '../../src/models/worldWall';
import type { ChatStore } from '../../src/stores/chat/ChatStore';
import type { Hands } from './hands';
import { service } from './world';

export type PageParams = { [Name in PageName]?: Routes[Name] };

const yueran = '10002';

/**
 * All pages that a signed-in member can open, with parameters from the seeded data for those that need some.
 */
export async function samplePages(hands: Hands): Promise<PageParams> {
  const { phone, until } = hands;
  const stores = phone.exported<typeof CreateStores>('createStores')();
  const { App, Auth } = phone.exported<typeof Stacks>('stacks');
  // Without the tools for developers, which members can't open.
  const inApp = App.filter((name) => !Auth.includes(name) && !/^(Root|BlankScreen)$|Demo/.test(name));
  const clubId = await until('a club', () => stores.selfStore.createClubList[0]?.id);
  const own = { clubId: String(clubId) };
  const device = await Device.signIn(service, yueran);
  const list = async (path: string, who = device) =>
    (await who.call('GET', path)).body.list as Record<string, unknown>[];
  const ids = async (path: string, id = 'id') => (await list(path)).map((row) => String(row[id]));
  const known = new Set(stores.selfStore.allClubList.map(({ id }) => String(id)));
  const strange = (await ids('/clubs?pos=0&limit=50')).find((id) => !known.has(id))!;
  const [openParty] = await ids('/party?type=1');
  const [partyId] = await ids('/party/chat_list');
  const posts = (await list('/world_moment')) as unknown as WorldWallPost[];
  const itemId = posts[0].id;
  const [draw] = await ids('/guess/handicapHistory');
  const [submit_id] = await ids('/competition/submit_list', 'submit_id');
  const guests = (await list(`/party/${partyId}/users`)) as unknown as PartyMember[];
  const me = Device.with(service, String(stores.selfStore.token));
  const [invited] = await list('/introduce/applynewlist?is_login=0', me);
  const [packet] = await list('/clubs/sendpacketlist?pos=0&limit=20', me);
  const packetId = String(packet.id);
  const about = async <Thing>(path: string) => (await me.call('GET', path)).body as Thing;
  const packetDetail = await about<PacketDetailInfo>(`/clubs/packet/${packetId}?pos=0&limit=20`);
  const merchant = await about<LifestyleMerchantDetail>('/lifestyle/merchant_info?id=1');
  const [giftItem] = (await list('/gifts')) as unknown as GiftItem[];
  const notices = await phone
    .exported<typeof ChatDao>('chatDao')
    .queryPage('world', 'world', ChatType.World, 0, 50);
  const [, questionnaireId] = /"questionnaire_id":"?(\d+)/.exec(JSON.stringify(notices))!;
  const party = await until('a party', () => stores.partyChatStore.partyChatInfoList[0]);
  const taken = () => {
    phone.takePicture(900, 1200);
    return `file://${phone.album[0]}`;
  };
  const picture = taken();
  const filmed = () => [taken(), taken(), 12_000] as [string, string, number];
  const shown = { sourceIndex: 0, thumbSize: '', cacheType: FileCacheType.Common };
  await hands.open('ChatMain', { userId: yueran });
  await hands.press(en.chatMore);
  await hands.press(en.photo);
  await until('The picture in the chat', () => service.control.messages('10001', yueran).at(-1)?.type === 2);
  await hands.back();
  const chat = { owner: '10001', target: yueran, type: ChatType.Private };
  const chatStore = { getInfo: () => chat, gone: new Set() } as unknown as ChatStore;
  const cardData = { grade: 2, mask_money_cost: 100, mask_diamond_receive: 100 };
  return {
    ...Object.fromEntries(inApp.map((name) => [name, undefined])),
    EditNicknameScreen: {},
    EditPetScreen: {},
    EditSportScreen: { sports: [] },
    EditInfoScreen: { title: 'Signature', value: '' },
    OffencePage: { user_id: yueran },
    MyTaskScreen: { userID: '10001', isSelf: true },
    EditTaskScreen: { oldTaskDesc: 'Sing', taskId: 1, content_type: 1, reward: 50, shot: 0 },
    HomePage: { userID: yueran },
    AlbumScreen: { type: 'edit', userID: '10001' },
    ChatMain: { userId: yueran },
    ChatSetScreen: { userId: yueran },
    EmojManagerScreen: {},

    ClubDetailScreen: { clubID: strange },
    ClubRequestScreen: { clubID: strange, clubName: 'C' },
    ClubMainScreen: { type: 'self', club: own },
    ClubSetting: { ...own, type: 'self' },
    ClubNameScreen: { type: 'create' },
    ClubGenderScreen: { type: 'update', ...own },
    ClubDescScreen: { type: 'update', ...own },
    ClubTimeScreen: { type: 'update', ...own },
    ClubMoneyScreen: { type: 'update', ...own },
    ClubMemberManagement: own,
    ClubInvitingMembers: own,
    ClubSecretaryScreen: own,
    ClubAddSecretaryScreen: { ...own, type: 'new' },
    ClubSetSecretaryMoneyScreen: { ...own, type: 'new', secretaries: [yueran] },
    ClubInvitingMembersIos: own,
    ClubManageSecretaryScreen: own,
    ClubUpdateScreen: { ...own, isCanUpdateClub: true, isSecretary: false },
    ClubRequestVideoScreen: { clubID: strange },
    ClubTipMembersListScreen: own,
    ClubTaskScreen: own,
    ClubSetTaskScreen: own,
    StartClubGameScreen: own,
    FinishedMissionScreen: { userID: yueran, nickname: 'Y' },

    PartyDetailScreen: { partyId: openParty },
    PartyChat: { partyId },
    PartyApplyJoinScreen: { partyId: openParty, ticketHotelFlag: 1 },
    PartyApplyHandleListScreen: { partyId },
    PartyMembersListScreen: { partyId },
    InviteOthersScreen: { partyId },
    PartyStartScreen: {},
    PartyNameScreen: {},
    PartyRedEnvelopesScreen: {},
    PartyChatSetScreen: { partyChatInfo: party },
    PartyUserDetailScreen: { userInfo: guests[0], partyId },
    PartyRemoveMemberScreen: { partyId },

    MyGiftListScreen: { type: 'send' },
    BindAlipayScreen: { type: 'bind' },
    BindAlipayPassportScreen: { type: 'bind' },
    AppRouteVipCodeScreen: { inAppRoute: true },
    AppRouteActivateCodeScreen: { cardData },
    SendPacket: { type: 2, ...own },
    LifestyleBrandDetailsScreen: { id: 1 },
    CollectionScreen: { merchantId: 1 },
    SecondInviteRecordScreen: { info: { id: yueran, nickname: 'Y', avatar: '', vip: 14, introduceId: 1 } },
    AlbumPreview: { imageArr: [{ url: picture }] },
    VideoPreviewProgress: { videoUrl: picture },
    VideoImageListScreen: { chatStore },
    ImageVideoPreviewScreen: { ...shown, chatStore, source: [{ id: '1', file_url: picture }] },
    MediaPreview: { ...shown, source: posts },
    VideoPreview: { res: filmed() },
    SendVideoScreen: { videoArray: filmed() },
    SendGiftScreen: { giftItem, receiver_id: yueran, isFriend: true },
    PacketDetail: { packetId, packetDetail },
    ReserveScreen: { dataSource: { ...merchant, info: merchant } },
    WorldQuestionResultScreen: { questionnaireId },
    WorldQuestionResultDetailScreen: { questionnaireId, userId: '10001' },
    InviterDetailScreen: { inviter_id: String(invited.inviter_id) },
    RankTab: {},
    WorldWallDetailScreen: { itemId },
    ChoosePositionScreen: {},
    SendWorldWallScreen: { type: 'photos', sources: [taken()] },
    SendWorldWallScreen2: { type: 'photos', sources: [taken()] },
    AnimalsGameDailyScreen: { id: draw },
    SelectAnswerQuestionScreen: { is4SelectQuestion: true },
    WorldActivityAllScreen: {},
    ActivityDetailScreen: { submit_id },
  };
}
