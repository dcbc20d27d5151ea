import { Device } from '../../service/testing/device';
import { dateOf, momentOf } from '../../service/zone';
import type { competitionApi as Competitions } from '../../src/api/competitionApi';
import type { worldQuestionApi as Questions } from '../../src/api/worldQuestionApi';
import type { worldWallApi as Wall } from '../../src/api/worldWallApi';
import type { createStores as CreateStores } from '../../src/core/registry';
import { en } from '../../src/i18n/en';
import type { GiftItem } from '../../src/models/gift';
import type { PersonalTaskRecord } from '../../src/models/personalTask';
import type { privateDeals as PrivateDeals } from '../../src/screens/chat/privateDeals';
import type { verdicts as Verdicts } from '../../src/screens/clubroom/room/verdicts';
import { type Hands, nameOf, roleOf } from './hands';
import { service, signIn } from './world';

export const [leo, yueran, grace] = ['10001', '10002', '10003'];
const day = 86_400_000;

/** What a test needs to lead a member to a payment: the phone, the texts and the stores. */
export interface Walk {
  me: Hands;
  /** The app's texts in the member's language. */
  t: Record<keyof typeof en, string>;
  stores: ReturnType<typeof CreateStores>;
}

/** Goes to the button that pays, and returns its label. */
type Way = (walk: Walk) => Promise<string>;

export interface Place {
  /** The member who presses the button: Leo by default. */
  who?: string;
  /** The member who pays, if somebody else presses the button. */
  payer?: string;
  open: Way;
  /** Returns the time at which the payment happens by itself, if not at once. */
  later?: () => number;
}

/** The id of Leo's club. Grace is its secretary. */
export const club = () => service.control.clubs().find(({ owner }) => owner === leo)!.id;
const asSecretary = { who: grace, payer: leo };
const listOf = async <Item>(device: Device, path: string) =>
  (await device.call('GET', path)).body.list as Item[];

/**
 * A device that sends requests to the service as the member `id`. If that member is signed in on the
 * simulated phone, both share one login: a second login would end the first.
 */
export const deviceOf = async (id: string, { selfStore: { userInfo, token } }: Walk['stores']) =>
  userInfo?.id === id ? Device.with(service, String(token)) : Device.signIn(service, id);

/** A friend submits a photo for Leo's personal task, which he can then reward. */
async function submitTask(): Promise<void> {
  const friend = await Device.signIn(service, yueran);
  const tasks = await listOf<PersonalTaskRecord>(friend, `/users/${leo}/personal_task`);
  const { id: task_id, content_type: type } = tasks.find(({ reward }) => reward === 100)!;
  const { file_id } = (await friend.call('POST', '/file', { type })).body;
  await friend.call('POST', '/personal_task/submit', { task_id, file_id });
  service.control.review({ approved: true });
}

/** 23:59 in China, `days` days from now: clubs have made their automatic payments of the day. */
const evening = (days: number) => () => {
  const [year, month, today] = dateOf(service.control.clock({}).now);
  return momentOf(year, month, today + days, 23, 59);
};
const daily = evening(1);
const monthly = evening(32);
const onlyMonthly = () => service.control.club(club(), { packet_money: 0 });

const rename: Way = async ({ me, stores, t }) => {
  const host = await deviceOf(leo, stores);
  await host.call('PUT', `/clubs/${club()}`, { id: club(), name: 'The first one is free' });
  await me.open('ClubNameScreen', { type: 'update', clubId: club() });
  await me.type(t.enterYourClubName, 'Night Owls');
  await me.press(t.save);
  return t.payAndContinue;
};

const upgrade: Way = async ({ me, t }) => {
  await me.open('ClubUpdateScreen', { clubId: club(), isCanUpdateClub: true, isSecretary: false });
  await me.press(t.clubUpdate);
  return t.updateClub;
};

const changeDaily: Way = async ({ me, stores, t }) => {
  await stores.clubInfoStore.getClubInfoWithApi(club());
  await me.open('ClubMoneyScreen', { type: 'update', clubId: club() });
  await me.press(/^X 40/);
  return t.save;
};

const fill = ({ stores }: Walk, packet = '2000') =>
  stores.partyStore.partyInfo.set({
    partyName: 'Tea',
    partyTimesNum: 0,
    partyArea: 'Here',
    partyRedEnvelops: packet,
  });

/** Publishes a party, which the staff approves, and returns its id. */
export async function newParty(host: Device, fields: object): Promise<string> {
  const tea = { name: 'Tea', num: 9, city: 'Here', location: 'Here', packet_money: 1000 };
  await host.call('POST', '/party', {
    ...tea,
    type: 1,
    appoint_time: Math.floor((service.control.clock({}).now + day) / 1000),
    ...fields,
  });
  service.control.review({ approved: true });
  return (await listOf<{ id: string }>(host, '/party?pos=0&limit=1&type=2'))[0].id;
}

const raise: Way = async ({ me, stores, t }) => {
  const host = await deviceOf(stores.selfStore.userInfo!.id, stores);
  const id = await newParty(host, { type: 2, club_id: club() });
  await me.open('PartyStartScreen', { id, type: 2, editflag: true, clubId: club(), clubOwner: leo });
  await me.press(new RegExp(`^${t.partyDiamondTitle}`));
  await me.press('X 3000');
  await me.press(t.sure);
  return t.finished;
};

const enterRoom = async ({ me, t }: Walk, type: 'self' | 'other') => {
  await me.open('ClubMainScreen', { type, club: { clubId: club(), clubOwner: leo } });
  await me.press(t.onlyConfirm); // closes the explanation of the day's task
};

const post: Place = {
  async open({ me, stores, t }) {
    const device = await deviceOf(leo, stores);
    await device.call('POST', '/world_moment', { context: 'The free one', file_num: 0 });
    me.phone.takePicture(90, 90);
    const sources = [`file://${me.phone.album[0]}`];
    await me.open('SendWorldWallScreen', { type: 'photos', sources });
    await me.press(t.post);
    return t.post;
  },
};

/**
 * How a test reaches each call in the sources that takes diamonds. A key with brackets, such as "(a
 * secretary)", is another way to the same call.
 */
export const places: Record<string, Place | string> = {
  'screens/editor/changeNickname.ts nicknameChance': {
    async open({ me, t }) {
      service.control.change(leo, { nickname_chances: 0 });
      await me.open('EditNicknameScreen', {});
      await me.type(t.editModify + t.nickname, 'Leon');
      await me.press(t.save);
      return t.confirmTheModification.trim();
    },
  },
  'screens/editor/changeAvatar.ts pictureChange':
    'names no price and asks nothing; a lower balance is told afterwards',
  'screens/competition/christmas/ChristmasFrameExchangeDialog.tsx frame': {
    async open({ me, t }) {
      await me.open('WorldActivityScreen');
      await me.press(/^好的/); // closes the dialog about new rules
      await me.press(t.frameBuy);
      return t.frameConfirm;
    },
  },
  'screens/competition/giveLikes.ts entryLikes': {
    async open({ me, t }) {
      const api = me.phone.exported<typeof Competitions>('competitionApi');
      const [{ submit_id }] = (await api.getCompetitionRanking('', 0, 1)).list;
      await me.open('ActivityDetailScreen', { submit_id });
      await me.press(new RegExp(`^${t.like} \\d`));
      await me.press(`${t.like} 10`);
      return t.praiseCompetitionAlertConfirmBtn;
    },
  },
  'screens/questionnaire/QuestionInputMoneyScreen.tsx questionnaire': {
    async open({ me, t }) {
      const api = me.phone.exported<typeof Questions>('worldQuestionApi');
      for (let draft = await api.choiceQuestion(1); draft.subject; ) {
        const { subject_id, answer } = draft.subject;
        draft = await api.doChoiceQuestion({ subject_id, language: 1, answer_id: answer[0].id });
      }
      await me.open('QuestionInputMoneyScreen');
      return t.confirmSend;
    },
  },
  'screens/tasks/TaskHistoryScreen.tsx rewardPayment': {
    async open({ me, t }) {
      await submitTask();
      await me.open('TaskHistoryScreen');
      await me.press(t.personalTaskPraiseTitle);
      return t.confirm;
    },
  },
  'screens/chat/privateDeals.ts reward': {
    async open({ me, stores, t }) {
      await submitTask();
      await me.open('ChatMain', { userId: yueran });
      await me.see(t.submittedTask);
      const chat = stores.privateChatStore.message!.list.find(({ sender }) => sender === yueran)!;
      me.phone.exported<typeof PrivateDeals>('privateDeals')(yueran).callbacks.praiseP2PTask!(chat);
      return t.confirmReward;
    },
  },
  'screens/club/wizard/ClubMoneyScreen.tsx newClub': {
    async open({ me, stores: { createClubStore: draft }, t }) {
      draft.setClubName('Night Owls');
      draft.setClubSendTime(1, '20:00:00');
      await me.open('ClubMoneyScreen', { type: 'create' });
      return `${t.stepEnd} 4/4`;
    },
  },
  'screens/club/wizard/ClubMoneyScreen.tsx setClubMoney': { open: changeDaily, later: daily },
  'screens/club/wizard/ClubMoneyScreen.tsx setClubMoney (a secretary)': {
    ...asSecretary,
    open: changeDaily,
    later: daily,
  },
  'screens/club/wizard/ClubNameScreen.tsx clubName': { open: rename },
  'screens/club/wizard/ClubNameScreen.tsx clubName (a secretary)': { ...asSecretary, open: rename },
  'screens/club/superclub/ClubUpdateScreen.tsx superClub': { open: upgrade },
  'screens/club/superclub/ClubUpdateScreen.tsx superClub (a secretary)': { ...asSecretary, open: upgrade },
  'screens/club/secretary/ClubSetSecretaryMoneyScreen.tsx addClubSecretaries': {
    async open({ me, t }) {
      onlyMonthly();
      service.control.club(club(), { assistant: [] });
      const secretaries = [yueran, grace];
      await me.open('ClubSetSecretaryMoneyScreen', { type: 'new', clubId: club(), secretaries });
      return t.appoint;
    },
    later: monthly,
  },
  'screens/club/secretary/ClubSetSecretaryMoneyScreen.tsx updateClubSecretarySettingDetail': {
    async open({ me, t }) {
      onlyMonthly();
      await me.open('ClubSecretaryScreen', { clubId: club() });
      await me.press(new RegExp(`^${t.secretaryHongbao}`));
      await me.type(t.hongbaoAmountNew, '700');
      return t.save;
    },
    later: monthly,
  },
  'screens/club/secretary/ClubAddSecretaryScreen.tsx addClubSecretaries': {
    async open({ me, t }) {
      onlyMonthly();
      service.control.club(club(), { assistant: [] });
      await me.open('ClubAddSecretaryScreen', { clubId: club(), type: 'update' });
      for (const name of [/^林悦然/, /^Grace/]) await me.press(name);
      await me.press(t.confirm);
      return t.addSecretaryButton;
    },
    later: monthly,
  },
  'screens/club/secretary/ClubSecretaryScreen.tsx updateClubSecretarySettingDetail': {
    async open({ me }) {
      onlyMonthly();
      const { secretaries } = service.control.club(club(), {});
      service.control.club(club(), { secretaries: { ...secretaries, flag_task: 1 } });
      await me.open('ClubSecretaryScreen', { clubId: club() });
      return nameOf(
        await me.until('the task', () => me.controls().find((view) => roleOf(view) === 'switch')),
      );
    },
    later: monthly,
  },
  'screens/wallet/sendGift.ts gift': {
    async open({ me, stores, t }) {
      const [, , giftItem] = await listOf<GiftItem>(await deviceOf(leo, stores), '/gifts');
      await me.open('SendGiftScreen', { giftItem, receiver_id: yueran, isFriend: true });
      await me.press(/ \+1$/);
      return t.presentGift;
    },
  },
  'screens/packet/sendPacket.ts packet': {
    async open({ me, t }) {
      await me.open('SendPacket', { type: 2, clubId: club() });
      await me.type(t.totalMoney, '150');
      await me.type(t.numberOfRedPackets, '2');
      return t.sendToClub;
    },
  },
  'screens/clubroom/room/truthOrDare.ts payInstead': {
    who: yueran,
    async open(walk) {
      const host = await Device.signIn(service, leo);
      const sum = { total_money: 100, user_num: 1, punish_num: 1 };
      const card = { club_id: club(), type: 1, adventure_subject_id: 1, message_no: 'card' };
      const { id } = (await host.call('POST', '/club_adventure_game', { ...card, ...sum })).body;
      await (await deviceOf(yueran, walk.stores)).call('PUT', `/clubs/packet/${id}`);
      const { me, t } = walk;
      await enterRoom(walk, 'other');
      await me.press(t.adventureGameSubmit);
      await me.press(t.sendMatchmakerHongbao);
      return t.skipIcebreakerBtn;
    },
  },
  'screens/clubroom/room/dailyTask.ts payInstead': {
    who: yueran,
    async open(walk) {
      const { me, t } = walk;
      await enterRoom(walk, 'other');
      await me.press(t.refer);
      await me.press(t.sendHongbaoToAvoidSubmittingMission);
      return t.confirmToSend;
    },
  },
  'screens/clubroom/room/verdicts.ts answerLike': {
    async open(walk) {
      const { me, stores, t } = walk;
      await enterRoom(walk, 'self');
      await me.see(t.submittedTask);
      const chat = stores.clubChatStore.message!.list.find(({ id }) => id === 'seed-club-answer')!;
      me.phone.exported<typeof Verdicts>('verdicts')().praiseClubTask!(chat);
      return t.praiseTaskBtn;
    },
  },
  'screens/clubroom/FinishedMissionScreen.tsx missionLike': {
    async open({ me, t }) {
      await me.open('FinishedMissionScreen', { userID: '10009', nickname: '' });
      await me.press(t.reward);
      return t.reward;
    },
  },
  'screens/call/sendCallGift.ts callGift': {
    async open({ me, t }) {
      const friend = await signIn(grace, { system: 'ios' });
      await me.open('ChatMain', { userId: grace });
      await me.press(t.chatMore);
      await me.press(t.realTimeVideo);
      await friend.press(en.answer);
      await me.press(t.sendGift);
      await me.press(/, 10$/);
      return t.presentGift;
    },
  },
  'screens/party/detail/MakeUpPacketModal.tsx packet': {
    async open({ me, stores, t }) {
      const [host, guest] = [await deviceOf(leo, stores), await Device.signIn(service, yueran)];
      const party_id = await newParty(host, {});
      await guest.call('POST', '/party/apply', { party_id, be_present_flag: 2 });
      const [{ id }] = await listOf<{ id: string }>(
        host,
        `/party/${party_id}/applications_new?pos=0&limit=1`,
      );
      await host.call('PUT', `/party/applications/${id}`, { id, result: 1 });
      await me.open('PartyDetailScreen', { partyId: party_id });
      await me.press(t.settings);
      await me.press(t.cancelParty);
      await me.press(t.confirmCancel);
      return t.immediateRelease;
    },
  },
  'screens/party/form/partyForm.ts newParty': {
    async open(walk) {
      fill(walk);
      await walk.me.open('PartyStartScreen', {});
      return walk.t.post;
    },
  },
  'screens/party/form/partyForm.ts newParty (a secretary)': {
    ...asSecretary,
    async open(walk) {
      fill(walk);
      await walk.me.open('PartyStartScreen', { type: 2, clubId: club(), clubOwner: leo });
      return walk.t.post;
    },
  },
  'screens/party/form/partyForm.ts partyChange': { open: raise },
  'screens/party/form/partyForm.ts partyChange (a secretary)': { ...asSecretary, open: raise },
  'screens/animals/AnimalsGameMainScreen.tsx bets': {
    async open({ me, t }) {
      await me.open('AnimalsGameMainScreen');
      return t.startNow;
    },
  },
  'screens/animals/AnimalsGameMainScreen.tsx bets (all that are left)': {
    async open({ me, t }) {
      await me.open('AnimalsGameMainScreen');
      await me.settled();
      await me.press(t.confirmOneKeyTitle);
      return t.confirm;
    },
  },
  'screens/wall/likes/WorldWallLikeService.ts postLikes': {
    async open({ me, t }) {
      const api = me.phone.exported<typeof Wall>('worldWallApi');
      const [{ id: itemId }] = (await api.getWorldWallListWithUserId(0, 1, grace)).list;
      await me.open('WorldWallDetailScreen', { itemId });
      await me.press(new RegExp(`^${t.like}( \\d+)?$`));
      return t.like;
    },
  },
  'screens/wall/composer/publish.ts affords': post,
  'services/world/worldWallService.ts post': post,
  'screens/world/paidMessages.ts affords': {
    async open({ me, t }) {
      await me.open('WorldChat');
      await me.type(t.chatInput, 'Good evening');
      await me.press(t.send);
      return t.send;
    },
  },
};
