import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { when } from 'mobx';
import { expect, test, vi } from 'vitest';
import type { RegisteredInvitee } from '../src/api/invitePrizeApi';
import { FileType } from '../src/core/enums';
import { ChatContentType, ChatGiftStatus, type ChatOf } from '../src/models/chat';
import { type PartyApplyBody, type PartyBody, PartyJoinStatus } from '../src/models/party';
import type { Film } from '../src/platform/film/types';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const yueran = '10002';
const grace = '10003';
const stranger = '10030';

freshWorlds();

/** Signs a member in on a new phone, and returns it with its API modules. */
async function signedIn(id: string): Promise<{ phone: Client; apis: Apis }> {
  const phone = await openClient();
  await phone.signIn(id);
  return { phone, apis: await loadApis() };
}

/** A new phone on the sign-in page, with its API modules. */
async function signedOut(): Promise<{ phone: Client; apis: Apis }> {
  const phone = await openClient();
  const { appStore } = phone.stores;
  await appStore.getLang();
  await when(() => appStore.translation !== undefined);
  return { phone, apis: await loadApis() };
}

/** The API modules of the phone that was opened last. */
const loadApis = async () => ({
  ...(await import('../src/api/clubApi')),
  ...(await import('../src/api/clubTaskApi')),
  ...(await import('../src/api/emojIconApi')),
  ...(await import('../src/api/friendApi')),
  ...(await import('../src/api/inviteApi')),
  ...(await import('../src/api/invitePrizeApi')),
  ...(await import('../src/api/partyApi')),
  ...(await import('../src/api/personalTaskApi')),
  ...(await import('../src/api/uploadApi')),
  ...(await import('../src/api/userApi')),
  ...(await import('../src/api/worldWallApi')),
});
type Apis = Awaited<ReturnType<typeof loadApis>>;

/** A request that must not fail when it is repeated because its response was lost. */
interface Repeatable {
  route: string;
  /** The member who sends the request: Leo by default. */
  who?: string;
  /** Prepares the request, and returns the id for `send`. */
  before?: (apis: Apis) => Promise<string>;
  send: (apis: Apis, id: string) => Promise<unknown>;
  /**
   * The service's error when a request has nothing left to change. The app ignores the error only after a
   * lost response.
   */
  refusal: string;
}

/** The id of a club that Leo owns, or of one that he has only joined. */
const club = async ({ clubApi }: Apis, owned: boolean) => {
  const { list, found_list } = await clubApi.getJoinedClubList();
  return String((owned ? found_list : list)[0].id);
};
const party = async ({ partyApi }: Apis, appoint_time: number) => {
  await partyApi.createParty({ name: 'Tea', num: 9, city: 'Here', type: 1, appoint_time } as PartyBody);
  return (await partyApi.getPartyList({ pos: 0, limit: 1, type: 2 })).list[0].id;
};
const othersParty = async ({ partyApi }: Apis, status: PartyJoinStatus) => {
  const { list } = await partyApi.getPartyList({ pos: 0, limit: 99, type: 1 });
  return list.find(({ user, join_status }) => user.id !== leo && join_status === status)!.id;
};
const dot =
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';
const picture = async () => {
  const { life } = await import('../src/platform/life/index.node');
  const path = join(life.folder, 'picture.png');
  writeFileSync(path, Buffer.from(dot, 'base64'));
  return path;
};
const mobileOf = (id: string) => service.control.members().find((member) => member.id === id)!.mobile;
const tomorrow = () => Math.floor(Date.now() / 1000) + 86_400;

const repeatables: Repeatable[] = [
  {
    route: 'PUT /users/info',
    send: ({ userApi }) => userApi.updateUserInfo({ signature: 'Less is more' }),
    refusal: 'Under Check',
  },
  {
    route: 'POST /club_task/pre',
    before: (apis) => club(apis, true),
    send: ({ clubTaskApi }, id) =>
      clubTaskApi.createPreClubTask(id, FileType.Image, 'Your oldest door handle'),
    refusal: 'Under Check',
  },
  {
    route: 'DELETE /friends',
    send: ({ friendApi }) => friendApi.deleteFriend(yueran),
    refusal: 'U R Not Friend',
  },
  {
    route: 'DELETE /clubs/*',
    before: (apis) => club(apis, false),
    send: ({ clubApi }, id) => clubApi.leaveClub(id),
    refusal: 'U R Not Club Member',
  },
  {
    route: 'DELETE /clubs/*',
    before: (apis) => club(apis, true),
    send: ({ clubApi }, id) => clubApi.leaveClub(id),
    refusal: 'Club Not Found',
  },
  {
    route: 'DELETE /clubs/*',
    before: (apis) => club(apis, true),
    send: ({ clubApi }, id) => clubApi.removeClubMember(id, yueran),
    refusal: 'User R Not Club Member',
  },
  {
    route: 'PUT /clubs/apply/*',
    async before(apis) {
      const id = await club(apis, true);
      await (await signedIn(stranger)).apis.clubApi.applyJoinClub(id, 'I like old houses');
      return String((await apis.clubApi.getNotificationList(0, 1)).list[0].id);
    },
    send: ({ clubApi }, id) => clubApi.acceptApplication(id),
    refusal: 'Already In Club',
  },
  {
    route: 'PUT /clubs/invite/*',
    who: stranger,
    async before({ clubApi }) {
      const { apis } = await signedIn(leo);
      await apis.clubApi.batchInviteIntoClub([stranger], await club(apis, true));
      return String((await clubApi.getNotificationList(0, 1)).list[0].id);
    },
    send: ({ clubApi }, id) => clubApi.acceptInvitation(id),
    refusal: 'Already In Club',
  },
  {
    route: 'POST /club_adventure_game/free_game',
    before: (apis) => club(apis, true),
    send: ({ clubApi }, club_id) => clubApi.sendFreeGame({ game_id: 1, club_id, message_no: 'one' }),
    refusal: 'Free Game Not Found',
  },
  {
    route: 'POST /party/apply',
    before: (apis) => othersParty(apis, PartyJoinStatus.NoApply),
    send: ({ partyApi }, party_id) => partyApi.applyParty({ party_id } as PartyApplyBody),
    refusal: 'In Applying',
  },
  {
    route: 'DELETE /party/*',
    before: (apis) => othersParty(apis, PartyJoinStatus.Approved),
    send: ({ partyApi }, id) => partyApi.cancelParty(id, { action: 1 }),
    refusal: 'U R Not Member',
  },
  {
    route: 'DELETE /party/*',
    before: (apis) => party(apis, tomorrow()),
    send: ({ partyApi }, id) => partyApi.cancelParty(id),
    refusal: 'Party Status -2',
  },
  {
    route: 'DELETE /party/close_party/*',
    before: (apis) => party(apis, 0),
    send: ({ partyApi }, id) => partyApi.closeParty(id),
    refusal: 'Party Status 5',
  },
  {
    route: 'DELETE /world_moment/*',
    before: async ({ worldWallApi }) =>
      (await worldWallApi.createWorldWall({ user_id: leo, context: 'Oops', file_num: 0 })).id,
    send: ({ worldWallApi }, id) => worldWallApi.deleteMessage(id),
    refusal: 'Post Not Found',
  },
  {
    route: 'DELETE /users/image',
    before: async ({ uploadApi }) =>
      (await uploadApi.uploadUserFile(await picture(), 'photo', FileType.Image)).file_id,
    send: ({ userApi }, id) => userApi.deleteUserPhoto(id),
    refusal: 'Photo Not Found',
  },
  {
    route: 'POST /custom_expression',
    before: async ({ uploadApi }) => (await uploadApi.createUcloudUpload(FileType.Image)).file_id,
    send: ({ emojIconApi }, id) => emojIconApi.storeEmoj(id),
    refusal: 'Already collected',
  },
  {
    route: 'POST /introduce/apply',
    send: ({ inviteApi }) => inviteApi.sendIntroduceApply(mobileOf(grace), '86'),
    refusal: 'Repeat Invitation',
  },
  {
    route: 'POST /introduce/doreceive',
    async before({ invitePrizeApi }) {
      const friends = (await invitePrizeApi.getApplynewlist(0)).list as RegisteredInvitee[];
      const rewards = await Promise.all(
        friends.map(({ inviter_id }) => invitePrizeApi.getTasks(inviter_id, 'en')),
      );
      return String(rewards.flatMap(({ list }) => list).find(({ type }) => type === 0)!.id);
    },
    send: ({ invitePrizeApi }, id) => invitePrizeApi.receiveReward(id, 'en'),
    refusal: 'Task Not Receive',
  },
];

test.each(repeatables)(
  '$route succeeds when it is repeated after a lost response ($refusal)',
  async ({ route, who = leo, before, send, refusal }) => {
    const { phone, apis } = await signedIn(who);
    const id = (await before?.(apis)) ?? '';
    phone.lostAnswer(route, 2);
    await expect(send(apis, id)).rejects.toMatchObject({ unanswered: true });
    phone.kill();
    service.control.noFaults();

    const next = await openClient({ folder: phone.folder });
    await next.start();
    const again = await loadApis();
    await send(again, id);
    // The second call got its response, so a third call doesn't repeat a lost request: it must throw.
    await expect(send(again, id)).rejects.toMatchObject({ message: refusal });
  },
);

test('a friend disappears at the second try when the response to the deletion was lost', async () => {
  const { phone } = await signedIn(leo);
  const { selfStore, privateChatHistoryStore } = phone.stores;
  const isHere = () =>
    selfStore.friendList!.list.some(({ items }) => items.some(({ user_id }) => user_id === yueran)) ||
    privateChatHistoryStore.privateChatHistoryList.some(({ target }) => target === yueran);
  await vi.waitFor(() => expect(isHere()).toBe(true));
  phone.lostAnswer('DELETE /friends', 2);
  await expect(phone.actions.deleteFriend(yueran)).rejects.toMatchObject({ unanswered: true });
  expect(isHere()).toBe(true);
  await phone.actions.deleteFriend(yueran);
  expect(isHere()).toBe(false);
});

test('an opened gift shows its content though the response was lost', async () => {
  const giver = await signedIn(yueran);
  const { phone } = await signedIn(leo);
  const { privateChatStore, selfStore } = phone.stores;
  await giver.phone.stores.giftStore.getGiftList(true);
  const [giftItem] = giver.phone.stores.giftStore.localGiftList;
  await phone.chats.startChat(privateChatStore, yueran);
  await giver.phone.sendGift({ giftItem, num: 2, receiver_id: leo, isPrivate: false });
  const gift = () =>
    privateChatStore.message!.list.findLast(
      (chat): chat is ChatOf<ChatContentType.Gift> => chat.contentType === ChatContentType.Gift,
    )!;
  await vi.waitFor(() => expect(gift()?.content.status).toBe(ChatGiftStatus.Wrapped));
  const tickets = Number(selfStore.userInfo!.ticket);

  phone.lostAnswer('PUT /gifts/record/*');
  await expect(phone.actions.openGift(gift())).rejects.toMatchObject({ message: 'Has Received Gift' });
  const totalTicket = 2 * giftItem.value;
  expect(gift().content).toMatchObject({ status: ChatGiftStatus.Unwrapped, number: 2, totalTicket });
  expect(selfStore.userInfo!.ticket).toBe(tickets + totalTicket);
});

test.each([
  ['response', 'lostAnswer'],
  ['request', 'lostRequest'],
] as const)('an answer to a personal task is submitted again by itself after a lost %s', async (_, loss) => {
  const { phone, apis } = await signedIn(yueran);
  const { submitTaskService } = await import('../src/screens/tasks/submitTaskService');
  const { list } = await apis.personalTaskApi.getTaskCenterList(0, 20);
  const task = list.find(({ user_submit_flag, content_type }) => !user_submit_flag && content_type === 1)!;
  phone[loss]('POST /personal_task/submit');
  await submitTaskService.submitImageTask([await picture()], task);
  await expect(apis.personalTaskApi.getTaskAvailable(task.id)).rejects.toThrow('Submit Already Exists');
});

test('the film for a super club is not uploaded again when only the application failed', async () => {
  const { apis } = await signedIn(grace);
  const { submitVideoClubService } = await import('../src/services/club/submitVideoClubService');
  const { list } = await apis.clubApi.getClubList(0, 20, 1);
  const poster = await picture();
  const film: Film = [poster, poster, 6000];
  const upload = vi.spyOn(apis.uploadApi, 'createUcloudUpload');
  const apply = () => submitVideoClubService.submitVideo(film, 300, list[0].id);
  service.control.faults({ path: '/clubs/apply', status: 500 });
  await expect(apply()).rejects.toMatchObject({ status: 500 });
  await apply();
  expect(upload).toHaveBeenCalledTimes(1);
});

test('a password can be changed again with the old one when the response was lost', async () => {
  const { phone } = await signedIn(leo);
  const { changePassword } = await import('../src/screens/settings/changePassword');
  await expect(changePassword('not this one', 'new words')).rejects.toThrow('Wrong Password');
  phone.lostAnswer('PUT /password', 2);
  await expect(changePassword('corvida', 'new words')).rejects.toMatchObject({ unanswered: true });
  await changePassword('corvida', 'new words');
});

test.each([1, 2])('a forgotten password is replaced though %i responses are lost', async (lost) => {
  const { phone, apis } = await signedOut();
  const { userApi } = apis;
  const { setNewPassword } = await import('../src/screens/signin/setNewPassword');
  const { mobile, area_code } = service.control.members().find(({ id }) => id === leo)!;
  const request = { mobile, area_code, type: 2 };
  await userApi.getCaptcha({ ...request, language: 'en' });
  const { code: captcha } = service.control.sms(mobile);
  await userApi.checkCaptcha({ ...request, captcha });
  phone.lostAnswer('PUT /users/password', lost);
  expect(await setNewPassword({ mobile, area_code, captcha, password: 'new words' })).toBe(true);
  expect(phone.seen.at(-1)![1]).toMatch('your new password may already work');
  await userApi.login({ mobile, area_code, password: 'new words' } as never);
});

test('the member reads that an SMS code may have been used when the response was lost', async () => {
  const { phone, apis } = await signedOut();
  const { userApi } = apis;
  const { tellSignInFailure } = await import('../src/screens/signin/refusals');
  const { mobile, area_code } = service.control.members().find(({ id }) => id === leo)!;
  const signIn = async () => {
    await userApi.getCaptcha({ mobile, area_code, type: 4, language: 'en' });
    const { code: captcha } = service.control.sms(mobile);
    await phone.stores.selfStore.smsLogin({ mobile, area_code, captcha, language: 'en', device: 'android' });
  };
  phone.lostAnswer('POST /users/verify_code');
  await signIn().catch((failure) => tellSignInFailure(failure, 'smsLogin'));
  expect(phone.seen.at(-1)![1]).toMatch('this code may have been used');
  await signIn();
});

test('an account is bound though the response was lost', async () => {
  const hannah = '10009';
  const { phone, apis } = await signedIn(hannah);
  const { bind } = await import('../src/screens/wallet/withdraw/bind');
  const { mobile, area_code } = service.control.members().find(({ id }) => id === hannah)!;
  const request = { mobile, area_code, type: 3 };
  await apis.userApi.getCaptcha({ ...request, language: 'en' });
  await apis.userApi.checkCaptcha({ ...request, captcha: service.control.sms(mobile).code });
  phone.lostAnswer('PUT /withdraw/binding');
  const close = vi.fn();
  await bind({ alipay_account: 'new@corvida.example ', true_name: 'Hannah' }, { close } as never, 2);
  expect(close).toHaveBeenCalledWith(2);
  expect(phone.seen.filter(([what]) => what === 'toast')).toEqual([]);
});
