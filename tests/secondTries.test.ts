import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { routes } from '../service/routes';
import { Device } from '../service/testing/device';
import { animalsGameApi } from '../src/api/animalsGameApi';
import { appApi } from '../src/api/appApi';
import { clubApi } from '../src/api/clubApi';
import { clubTaskApi } from '../src/api/clubTaskApi';
import { competitionApi } from '../src/api/competitionApi';
import { competitionLikeApi } from '../src/api/competitionLikeApi';
import { emojIconApi } from '../src/api/emojIconApi';
import { friendApi } from '../src/api/friendApi';
import { inviteApi } from '../src/api/inviteApi';
import { invitePrizeApi } from '../src/api/invitePrizeApi';
import { lifestyleApi } from '../src/api/lifestyleApi';
import { partyApi } from '../src/api/partyApi';
import { personalTaskApi } from '../src/api/personalTaskApi';
import { rechargeApi } from '../src/api/rechargeApi';
import { uploadApi } from '../src/api/uploadApi';
import { CaptchaType, userApi } from '../src/api/userApi';
import { withdrawApi } from '../src/api/withdrawApi';
import { worldChatApi } from '../src/api/worldChatApi';
import { worldQuestionApi } from '../src/api/worldQuestionApi';
import { worldWallApi } from '../src/api/worldWallApi';
import { buildSettings } from '../src/core/buildSettings';
import { ApiEvent, FileType } from '../src/core/enums';
import { eventConfig } from '../src/core/eventConfig';
import { session } from '../src/core/session';
import { PartyStatus } from '../src/models/party';
import { life } from '../src/platform/life/index.node';
import { changePassword } from '../src/screens/settings/changePassword';
import { injectFault } from './meanwhile';
import { freshWorlds, service } from './world';

/**
 * Sends every request that changes something while its response gets lost, and then sends it again as a
 * member would. The messages that the member reads must fit what has happened at the service.
 */

const [leo, yueran, grace] = ['10001', '10002', '10003'];
const ethan = '10025';
const stranger = '10030';

freshWorlds({ reviewAfter: 3600 });

interface Change {
  /** The member who sends the request: Leo by default. */
  who?: string;
  /** Prepares the request, and returns the id for `send`. */
  before?: () => unknown;
  send: (id: string) => Promise<unknown>;
  /** The error of the second try from which the page concludes that the first try worked, or may have. */
  understands?: string;
}

const world = () => service.control.state;
const find = <Row>(rows: Record<string, Row> | Row[], fits: (row: Row) => unknown): Row =>
  Object.values(rows).find((row) => fits(row)) ?? expect.unreachable('the seeded world has none');

/** Runs `work` with the login of the member `id`. */
async function as<Result>(id: string, work: () => Promise<Result>): Promise<Result> {
  const { token } = await Device.signIn(service, id);
  Object.assign(session, { selfStore: { token, userInfo: { id } } });
  return work();
}

const club = (owner = leo) => find(world().clubs, (one) => one.owner === owner).id;
const party = (owner: string, status: PartyStatus) =>
  find(world().parties, (one) => one.owner === owner && one.status === status);
const slot = async () => (await uploadApi.createUcloudUpload(FileType.Image)).file_id;
function picture(): string {
  const path = join(life.folder, 'picture.png');
  writeFileSync(path, 'a picture');
  return path;
}
const phoneOf = (id: string) => {
  const { mobile, area_code } = world().members[id];
  return { mobile, area_code };
};
async function code(type: CaptchaType): Promise<string> {
  await userApi.getCaptcha({ ...phoneOf(leo), type, language: 'en' });
  return service.control.sms(phoneOf(leo).mobile).code;
}
const proof = () =>
  find(
    Object.values(world().personalTasks).flatMap(({ submissions }) => submissions),
    ({ like_flag }) => !like_flag,
  ).id;

/** Answers the club's task as a member who doesn't own the club. Returns the id of the answer. */
const taskAnswer = () => as(yueran, () => answerTask('an answer')).then(({ submit_id }) => submit_id);
const answerTask = (message_no: string) =>
  clubTaskApi.notifyClubTaskUpload({
    task_id: `${club()} ${new Date(Date.now() + 8 * 3_600_000).toISOString().slice(0, 10)}`,
    message_no,
    url: 'x',
    content: { target: club() },
  } as never);

const changes: Record<string, Change> = {
  'POST /logs/error_log': { send: () => appApi.uploadErrorLog({ error_info: [], mobile_info: '' }) },
  'POST /users/captcha': {
    send: () => userApi.getCaptcha({ ...phoneOf(leo), type: CaptchaType.SignIn, language: 'en' }),
  },
  'POST /users/verify': {
    before: () => code(CaptchaType.ResetPassword),
    send: (captcha) =>
      userApi.checkCaptcha({ ...phoneOf(leo), type: CaptchaType.ResetPassword, captcha } as never),
  },
  'POST /users/login': { send: () => userApi.login({ ...phoneOf(leo), password: 'corvida' } as never) },
  'POST /users/verify_code': {
    before: () => code(CaptchaType.SignIn),
    send: (captcha) => userApi.smsLogin({ ...phoneOf(leo), captcha } as never),
    understands: 'Verify Not Num',
  },
  'PUT /users/password': {
    async before() {
      const captcha = await code(CaptchaType.ResetPassword);
      await userApi.checkCaptcha({ ...phoneOf(leo), type: CaptchaType.ResetPassword, captcha } as never);
      return captcha;
    },
    send: (captcha) => userApi.resetPassword({ ...phoneOf(leo), captcha, password: 'new words' }),
    understands: 'Verify Overtime',
  },
  'PUT /password': { send: () => changePassword('corvida', 'new words') },
  'PUT /users/info': { send: () => userApi.updateUserInfo({ signature: 'Less is more' }) },
  'PUT /users/location': { send: () => userApi.updateLocation({ longitude: 1, latitude: 2 } as never) },
  'PUT /users/language': { send: () => userApi.updateLanguage('en') },
  'PUT /users/registrationId': {
    send: () => userApi.changeRegistrationId({ registration_id: 'x' } as never),
  },
  'POST /users/tracking': { send: () => userApi.actionTracking('goto_select_girls') },
  'DELETE /friends': { send: () => friendApi.deleteFriend(yueran) },
  'PUT /friends/top': { send: () => friendApi.setFriendTop(yueran, 1) },
  'PUT /friends/mask': { send: () => friendApi.setFriendMask(yueran, 1) },
  'PUT /friends/apply': {
    before: () => find(world().friendRequests, ({ to }) => to === leo).id,
    send: (id) => friendApi.handleFriendRequest({ id, result: 1 }),
    understands: 'Out Of Date',
  },
  'POST /file': { send: slot },
  'PUT /file': {
    before: async () => {
      const id = await slot();
      world().files[id].arrived = true;
      return id;
    },
    send: (id) => uploadApi.noticeUlcoudUpload(id),
  },
  'PUT /gifts/record/:id': {
    before: () =>
      as(yueran, async () => {
        const gift = { gift_id: 4, receiver_id: leo, num: 1, private_flag: 1 } as const;
        return (await friendApi.sendGift(gift)).gift_record_id;
      }),
    send: (id) => friendApi.openGift(id),
    understands: 'Has Received Gift',
  },
  'PUT /clubs/:id': { before: club, send: (id) => clubApi.updateClub({ id, notice: 'No shoes' }) },
  'DELETE /clubs/:id': { before: club, send: (id) => clubApi.leaveClub(id) },
  'PUT /clubs/:id/setting': { before: club, send: (id) => clubApi.updateClubMemberSetting(id, 1) },
  'POST /clubs/setprivacy': { before: club, send: (id) => clubApi.updatePrivacyStatus(id, 1) },
  'PUT /clubs/update_super_club_video': {
    before() {
      world().clubs[club()].flag_super_club = 1;
      return club();
    },
    send: (id) => clubApi.updateFlagSuperClubVideo(id, 1),
  },
  'DELETE /clubs/:id/user/:user': { before: club, send: (id) => clubApi.removeClubMember(id, yueran) },
  'PUT /clubs/set_assi': { before: club, send: (id) => clubApi.addClubSecretaries(id, [yueran], 3, 600) },
  'PUT /clubs/assi_config/:id': {
    before: club,
    send: (id) => clubApi.updateClubSecretarySettingDetail(id, 4, 700),
  },
  'POST /clubs/apply': {
    who: stranger,
    before: club,
    send: (id) => clubApi.applyJoinClub(id, 'I like doors'),
  },
  'PUT /clubs/apply/:id': {
    before: () => find(world().clubRequests, (one) => one.club === club() && one.status === 0).id,
    send: (id) => clubApi.acceptApplication(id),
  },
  'POST /clubs/batch_invite': { before: club, send: (id) => clubApi.batchInviteIntoClub([stranger], id) },
  'PUT /clubs/invite/:id': {
    before: () => find(world().clubRequests, ({ user, inviter }) => user === leo && inviter).id,
    send: (id) => clubApi.acceptInvitation(id),
  },
  'DELETE /clubs/invite_list': { send: () => clubApi.deleteNotificationList() },
  'PUT /clubs/prepacket/:id': {
    before: () => packetFor(club()),
    send: (id) => clubApi.preReceivePacket(id),
  },
  'PUT /clubs/packet/:id': {
    before: () => packetFor(club()),
    send: (id) => clubApi.receivePacket(id),
    understands: 'Has Received Packet',
  },
  'POST /worldchat/report': { send: () => worldChatApi.report(world().world[0].pos) },
  'DELETE /world_moment/:id': {
    before: async () =>
      (await worldWallApi.createWorldWall({ user_id: leo, context: 'Oops', file_num: 0 })).id,
    send: (id) => worldWallApi.deleteMessage(id),
  },
  'DELETE /world_moment/comment/:id': {
    before: async () => (await worldWallApi.commentMessage(find(world().posts, () => true).id, 'Oops')).id,
    send: (id) => worldWallApi.deleteComment(id),
  },
  'DELETE /party/:id': {
    before: () => party(leo, PartyStatus.Approved).id,
    send: (id) => partyApi.cancelParty(id),
  },
  'DELETE /party/close_party/:id': {
    who: ethan,
    before() {
      const started = party(ethan, PartyStatus.Started);
      started.packet_money = 0;
      return started.id;
    },
    send: (id) => partyApi.closeParty(id),
  },
  'POST /party/apply': {
    who: stranger,
    before: () => party(leo, PartyStatus.Approved).id,
    send: (party_id) => partyApi.applyParty({ party_id } as never),
  },
  'PUT /party/applications/:id': {
    before: () => find(party(leo, PartyStatus.Approved).guests, ({ status }) => Number(status) === 1).id,
    send: (id) => partyApi.handlePartyApply(id, { id, result: 1 }),
    understands: 'Handled Already',
  },
  'POST /party/invite': {
    before: () => party(leo, PartyStatus.Approved).id,
    send: (party_id) => partyApi.inviteParty({ party_id, users: grace, clubs: '' }),
  },
  'POST /party/kick': {
    before: () => party(leo, PartyStatus.Approved).id,
    send: (party_id) => partyApi.kick({ party_id, user_id: yueran }),
  },
  'POST /party/report': {
    before: () => party(leo, PartyStatus.Approved).id,
    send: (party_id) => partyApi.report({ party_id, user_id: yueran }),
  },
  'POST /party/signup': {
    before: () => party(ethan, PartyStatus.Started).id,
    send: (party_id) => partyApi.signup({ party_id }),
  },
  'POST /party/packet': {
    who: ethan,
    async before() {
      const { id } = party(ethan, PartyStatus.Started);
      await as(leo, () => partyApi.signup({ party_id: id }));
      return id;
    },
    send: (party_id) => partyApi.sendPartyPacket({ party_id }),
  },
  'PUT /party/:id/setting': {
    before: () => party(leo, PartyStatus.Approved).id,
    send: (id) => partyApi.modifyChatSetting(id, { flag_top: 1 }),
  },
  'DELETE /users/image': {
    before: async () => (await uploadApi.uploadUserFile(picture(), 'photo', FileType.Image)).file_id,
    send: (id) => userApi.deleteUserPhoto(id),
  },
  'PUT /users/invisible': { send: () => userApi.switchInvisible({ flag_invisible: 1 }) },
  'POST /report/report_reason': {
    send: () => userApi.submitReport({ reason_id: 1, reason: 'x', informant_id: yueran }),
  },
  'POST /invitation_code': {
    who: '10043',
    before: () => service.control.card({ grade: 3 }).code,
    send: (code) => userApi.submitInvitationCode({ code }),
  },
  'POST /register/recommended_users': { send: () => userApi.addRecommendedUser(yueran, 1) },
  'POST /club_task/pre': {
    before: club,
    send: (id) => clubTaskApi.createPreClubTask(id, FileType.Image, 'Your oldest door handle'),
  },
  'PUT /club_task/white_list': {
    before: club,
    send: (id) => clubTaskApi.setClubTaskWhiteList(id, yueran, 1),
  },
  'POST /club_task/nofile': { who: yueran, send: () => answerTask('mine') },
  'PUT /club_task/refuse/:id': { before: taskAnswer, send: (id) => clubTaskApi.refuseClubTask(id) },
  'POST /club_adventure_game/free_game': {
    before: club,
    send: (club_id) => clubApi.sendFreeGame({ game_id: 1, club_id, message_no: 'one' }),
  },
  'POST /club_adventure_game/video_submit': {
    who: yueran,
    before: gameFor,
    send: (id) => uploadApi.uploadClubAdventureGameFile('film', id, 'x'),
  },
  'PUT /club_adventure_game/video_reject': {
    async before() {
      const id = gameFor();
      return (await as(yueran, () => uploadApi.uploadClubAdventureGameFile('film', id, 'x'))).submit_id;
    },
    send: (id) => clubTaskApi.refuseClubAdvTask(id, 'message'),
  },
  'PUT /personal_task/:id': {
    before: () => find(world().personalTasks, ({ owner }) => owner === leo).id,
    send: (id) => personalTaskApi.modPersonalTask(id, 'Draw a door', FileType.Image, 300, 0),
  },
  'POST /personal_task/presubmit': {
    who: yueran,
    before: () => find(world().personalTasks, ({ owner }) => owner === leo).id,
    send: (id) => personalTaskApi.getTaskAvailable(id),
  },
  'POST /personal_task/submit': {
    who: yueran,
    before: () => find(world().personalTasks, ({ owner }) => owner === leo).id,
    send: async (id) => personalTaskApi.submitTask(id, find(world().files, () => true).id),
  },
  'POST /personal_task/reject': { before: proof, send: (id) => personalTaskApi.reject(id) },
  'POST /competition/presubmit': { who: yueran, send: () => competitionApi.preJoinCompetition(1) },
  'POST /competition/submit': {
    who: yueran,
    before: slot,
    send: (id) => competitionApi.submitCompetitionVideo(1, id),
  },
  'PUT /competition/like_mask': {
    before: () => find(world().competition.entries, () => true).id,
    send: (id) => competitionApi.hideUserIdentity(id),
  },
  'POST /competition/share_notify': { send: () => competitionApi.competitionShareNotify() },
  'POST /identity/front': { send: () => uploadApi.uploadIdentityFront(picture(), 'AB1234567') },
  'POST /identity/back': {
    before: async () => (await uploadApi.uploadIdentityFront(picture(), 'AB1234567')).id,
    send: (id) => uploadApi.uploadIdentityBack(picture(), id),
  },
  'POST /clubs/share_packet_notify': { send: () => withdrawApi.informShareHongbaoSuccessfully() },
  'POST /collector/task': { send: () => withdrawApi.wxPraiseTask() },
  'POST /users/banktransfer': { send: () => userApi.createBigCharge({ username: 'Leo' }) },
  'POST /introduce/apply': { send: () => inviteApi.sendIntroduceApply(phoneOf(grace).mobile, '86') },
  'PUT /introduce/apply/:id': {
    who: grace,
    async before() {
      await as(leo, () => inviteApi.sendIntroduceApply(phoneOf(grace).mobile, '86'));
      return world().introductions.at(-1)!.id;
    },
    send: (id) => inviteApi.handleIntroduce(id, 1),
    understands: 'User Already Has Introducer',
  },
  'POST /introduce/doreceive': {
    before: () => `${find(world().introductions, ({ from }) => from === leo).id}-0`,
    send: (id) => invitePrizeApi.receiveReward(id, 'en'),
  },
  'POST /lifestyle/collection': { send: () => lifestyleApi.collect({ id: '1', collect: 1 }) },
  'POST /lifestyle/look': { send: () => lifestyleApi.track({ merchant_id: '1' }) },
  'POST /custom_expression': { before: slot, send: (id) => emojIconApi.storeEmoj(id) },
  'DELETE /custom_expression': {
    async before() {
      const id = await slot();
      await emojIconApi.storeEmoj(id);
      return id;
    },
    send: (id) => emojIconApi.removeEmoj([id]),
  },
  'POST /question/dochoice': {
    before: async () => (await worldQuestionApi.choiceQuestion(1)).subject!.subject_id,
    send: (id) => worldQuestionApi.doChoiceQuestion({ subject_id: Number(id), language: 1, answer_id: 1 }),
  },
  'POST /question/joinanswer': {
    who: grace,
    async before() {
      const old = find(world().questionnaires, () => true);
      Object.assign(old, { over: false, expires_at: Date.now() / 1000 + 600 });
      await worldQuestionApi.participateQuestion(old.id);
    },
    send: () => worldQuestionApi.joinAnswerQuestion([0], [1]),
  },
};

function packetFor(club_id: string) {
  const packet = { type: 2, club_id, total_money: 50, user_num: 3, memo: '', message_no: 'theirs' };
  return as(yueran, async () => (await clubApi.sendClubPacket(packet as never)).id);
}

function gameFor(): string {
  const id = 'game';
  const packet = find(world().packets, () => true).id;
  const fields = { club: club(), sender: leo, packet, type: 1, content: 'Sing', punish_num: 1 };
  world().games[id] = {
    id,
    ...fields,
    expiry_time: Date.now() / 1000 + 600,
    players: { [yueran]: -1 },
  } as never;
  return id;
}

/**
 * Requests whose callers find out themselves whether the request worked. Requests that cost money are
 * tested in `tests/payments`.
 */
const lookedUp: Record<string, () => Promise<unknown>> = {
  'PUT /withdraw/binding': () => withdrawApi.bindAlipayAccount({} as never),
  'POST /users/file': () => uploadApi.uploadUserFile(picture(), 'photo', FileType.Image),
  'POST /world_moment/:id/comment': () => worldWallApi.commentMessage('1', ''),
  'POST /lifestyle/to_book': () => lifestyleApi.reserve({} as never),
  'POST /gifts/send2': () => friendApi.sendGift({} as never),
  'POST /gifts/video': () => friendApi.sendVideoGift({} as never),
  'POST /clubs/packet': () => clubApi.sendClubPacket({} as never),
  'POST /clubs': () => clubApi.createClub({} as never),
  'PUT /clubs/upgrade_super_club': () => clubApi.updateSuperClub('1'),
  'POST /world_moment': () => worldWallApi.createWorldWall({} as never),
  'POST /world_moment/:id/like': () => worldWallApi.praiseMessage('1', 1),
  'POST /party': () => partyApi.createParty({} as never),
  'PUT /party/:id': () => partyApi.modifyParty('1', {}),
  'POST /change_avatar/opportunity': () => userApi.reduceDiamondBeforeChangeAvatar(),
  'POST /avatarframe': () => userApi.buyAvatarframe({ id: 1 }),
  'POST /users/changenickname': () => userApi.buyChangeNicknameTime(),
  'POST /club_task/like': () => clubTaskApi.praiseClubTask('1', '1', 1),
  'POST /clubs/thumbsUp': () => userApi.likeMission({ submit_id: 1 }),
  'POST /club_adventure_game': () => clubApi.createAdventureGame({} as never),
  'POST /personal_task/like': () => personalTaskApi.like('1'),
  'POST /competition/like': () => competitionLikeApi.praiseSubmit('1', 1, 1),
  'POST /users/diamond/exchange': () => rechargeApi.exchangeTicket({} as never),
  'POST /charge': () => rechargeApi.createCharge({} as never),
  'POST /withdraw': () => withdrawApi.withdraw(1),
  'POST /guess/dobets': () => animalsGameApi.bet({ note_detail: '' }),
  'POST /guess/batch_dobets': () => animalsGameApi.oneKeybet({ note_detail_arr: [] }),
  'POST /question/release': () => worldQuestionApi.postQuestion(1),
};

test('this file covers every route of the service that changes something', () => {
  const asked = Object.keys(routes).filter(
    (route) => !route.startsWith('GET') && route !== 'DELETE /users/logout',
  );
  expect([...Object.keys(changes), ...Object.keys(lookedUp)].sort()).toEqual(asked.sort());
});

const loseNextResponse = (route: string, fault: Parameters<typeof injectFault>[2]) =>
  injectFault(service, `${route.split(':')[0]}${route.includes(':') ? '*' : ''}`, {
    ...fault,
    lose: 'answer',
  });

function connect(): void {
  buildSettings.api = `${service.url}/api`;
  session.appStore = { runtimeEnv: 3, isConnect: true, mobileInfo: {}, syncServeTime() {} };
  eventConfig.clearApiEvent();
}

/** Fields that `records` leaves out, because they differ each time or a repeated event changes them. */
const passing = /^(token|password|signature|lastId|seen|waiting)$/;

/** The service's data as a text, without times, ids, and files that were never uploaded. */
const records = () =>
  JSON.stringify(world(), (name, value) => {
    if (name === 'files') return Object.values(value).filter((file) => (file as { arrived?: true }).arrived);
    return passing.test(name) ? '' : value;
  }).replace(/\d{10,}(\.\d+)?/g, '#');

test.each(Object.entries(changes))(
  '%s is reported truthfully when its response was lost',
  async (route, { who = leo, before, send, understands }) => {
    connect();
    const id = await as(who, async () => String((await before?.()) ?? ''));
    await as(who, async () => {
      let afterFirst = '';
      const start = records();
      loseNextResponse(route, {
        hold: async () => {
          afterFirst = records();
        },
      });
      const press = () =>
        send(id).then(
          () => 'done',
          (failure) => (failure.status ? failure.message : 'no response'),
        );
      let read = await press();
      const event = eventConfig.apiEvent?.type;
      expect(afterFirst).not.toBe('');
      if (read === 'no response') read = await press();

      // A request that has worked must not be reported as failed, neither at once nor at the second try.
      if (start !== afterFirst) expect(event).not.toBe(ApiEvent.Unstable);
      expect(read).toBe(understands && start !== afterFirst ? understands : 'done');
      // The member must not be told to repeat a request that would then take effect twice.
      if (records() !== afterFirst) expect(event).toBe(ApiEvent.Unclear);
    });
  },
);

test.each(Object.entries(lookedUp))(
  '%s is sent once, and its caller handles the lost response',
  async (route, send) => {
    connect();
    await as(leo, async () => {
      loseNextResponse(route, {});
      await expect(send()).rejects.toMatchObject({ unanswered: true, shown: false });
      expect(eventConfig.apiEvent).toBeUndefined();
    });
  },
);
