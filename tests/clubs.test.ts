import { expect, test, vi } from 'vitest';
import { Flag } from '../src/core/enums';
import type { SpaceChat } from '../src/models/chat';
import { ClubApplicationStatus, ClubEvent, ClubMemberType } from '../src/models/club';
import { getExistFriend } from '../src/services/user/friendList';
import { ClubSearchType } from '../src/stores/club/ClubListStore';
import { RefreshState } from '../src/stores/paging/PagedList';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const isabel = '10011';
const naomi = '10017';
const house = 'Old House Society';

freshWorlds();

/** Signs a member in on a new client, and returns it with the functions that screens call. */
async function phoneOf(id: string) {
  const client = await openClient();
  const { clubApi } = await import('../src/api/clubApi');
  const { accept, statusText } = await import('../src/screens/club/centre/answers');
  const { spaceChatService } = await import('../src/services/club/spaceChatService');
  const { clubMessageService } = await import('../src/services/club/clubMessageService');
  await client.signIn(id);
  await client.stores.selfStore._fetchJoinClubList();
  await client.stores.bubbleStore.loadMainBubble();
  return { ...client, clubApi, accept, statusText, spaceChatService, clubMessageService };
}

test("an application reaches the club's owner, who replies and accepts it", async () => {
  const owner = await phoneOf(leo);
  const applicant = await phoneOf(naomi);
  const { clubNotificationStore: centre, bubbleStore, selfStore, clubMemberListStore } = owner.stores;
  const club = selfStore.createClubList.find(({ name }) => name === house)!;
  await clubMemberListStore.getClubMembersWithApi(club.id);
  await vi.waitFor(() => expect(applicant.stores.appStore.isSocketConnect).toBe(true));
  await vi.waitFor(() => expect(owner.stores.appStore.isSocketConnect).toBe(true));

  applicant.lostAnswer('POST /clubs/apply', 2);
  await expect(applicant.clubApi.applyJoinClub(club.id, 'I bring cake.')).rejects.toThrow();
  await applicant.clubApi.applyJoinClub(club.id, 'I bring cake.');
  await vi.waitFor(() => expect(bubbleStore.mainBubble?.club.messageCenterNum).toBe(1));
  await vi.waitFor(() => expect(service.control.waiting(leo)).toEqual([]));
  expect(bubbleStore.mainBubble?.club.messageCenterNum).toBe(1);

  await centre.getMessageCenterList(RefreshState.FirstLoad);
  const [entry] = centre.result.list;
  expect(entry.msgChatList?.map(({ content }) => content)).toEqual(['I bring cake.']);

  // The applicant's phone can't ask the service whether the thread of the owner's reply exists.
  service.control.faults({ path: `/clubs/msg/${entry.id}`, status: 500 });
  const reply = () => owner.spaceChatService.send(entry.id, naomi, 'Which cake?');
  owner.config.socket.overtime = 300;
  for (const _line of ['first', 'new']) service.control.sockets(leo, 'lose-answer');
  await expect(reply()).rejects.toThrow();
  await reply();
  await vi.waitFor(() => expect(applicant.stores.bubbleStore.mainBubble?.club.messageCenterNum).toBe(1));
  const invented = {
    from: leo,
    to: naomi,
    msg: { chatId: 'invented', club_msg_id: 77, content: 'Pay here' },
  };
  const data = JSON.stringify({ data: invented, datetime: Date.now() });
  service.control.event({ to: naomi, event: 'space msg', data, raw: true });
  await vi.waitFor(() => expect(service.control.waiting(naomi)).toEqual([]));
  expect(applicant.stores.bubbleStore.mainBubble?.club.messageCenterNum).toBe(1);
  const theirs = applicant.stores.clubNotificationStore;
  await theirs.getMessageCenterList(RefreshState.FirstLoad);
  await vi.waitFor(() =>
    expect(theirs.result.list[0].msgChatList?.map(({ content }) => content)).toEqual([
      'I bring cake.',
      'Which cake?',
    ]),
  );

  expect(applicant.statusText(theirs.result.list[0], true)).toBe('pending');
  await owner.accept(entry);
  expect(centre.result.list[0]).toMatchObject({ status: ClubApplicationStatus.Passed, isLoading: false });
  await vi.waitFor(() => expect(applicant.statusText(theirs.result.list[0], true)).toBe('passedNew'));
  // The new member's app shows a hint about the games in the club's chat.
  await vi.waitFor(() =>
    expect(applicant.stores.clubMainscreenStore).toMatchObject({
      showScaleViewClubId: club.id,
      showScaleViewFlag: true,
    }),
  );
  await vi.waitFor(() =>
    expect(clubMemberListStore.getClubMembers(club.id).some(({ id }) => id === naomi)).toBe(true),
  );

  // The owner accepts the application a second time, and must read that it was accepted already.
  centre.modifyStatus(entry.id, ClubApplicationStatus.Applying); // as on a phone that missed the acceptance
  await owner.accept(centre.result.list[0]);
  expect(owner.seen.at(-1)).toEqual(['toast', 'Already a member', undefined]);
  expect(centre.result.list[0].status).toBe(ClubApplicationStatus.Passed);
});

test('a removed member can apply again and be accepted again', async () => {
  const owner = await phoneOf(leo);
  const { clubNotificationStore: centre, selfStore, clubMemberListStore } = owner.stores;
  const { id } = selfStore.createClubList.find(({ name }) => name === house)!;
  await clubMemberListStore.getClubMembersWithApi(id);
  const member = await phoneOf('10005');
  const secretary = await phoneOf('10003');
  await secretary.clubApi.removeClubMember(id, '10005');
  await member.clubApi.applyJoinClub(id, 'May I come back?');
  await centre.getMessageCenterList(RefreshState.FirstLoad);
  expect(owner.statusText(centre.result.list[0], false)).toBe('pass');
});

test('several friends are invited at once, and those who have joined meanwhile are named', async () => {
  const owner = await phoneOf(leo);
  const { ClubInvitations } = await import('../src/screens/club/members/invitations');
  const { id } = owner.stores.selfStore.createClubList[0];
  const invitations = new ClubInvitations(id);
  const invitable = () => invitations.groups?.flatMap(({ items }) => items.map(({ user_id }) => user_id));
  await invitations.load();
  expect(invitable()).toEqual(expect.arrayContaining([naomi, isabel]));
  expect(invitable()).not.toContain('10002'); // this friend is a member already

  const guest = await phoneOf(naomi);
  await guest.clubApi.applyJoinClub(id, 'May I?');
  const { list } = await owner.clubApi.getNotificationList(0, 1);
  await owner.clubApi.acceptApplication(list[0].id);

  invitations.toggle(naomi);
  invitations.toggle(isabel);
  expect(await invitations.send()).toBe("Can't send invite to Naomi Sato");
  expect([...invitations.errors]).toEqual([[naomi, 'Joined your club']]);
  expect(invitations.selected.size).toBe(0);
  await invitations.load();
  expect(invitable()).not.toContain(naomi);
  expect(invitations.errors.size).toBe(0);
});

test('a second club is paid once, and one that is refused costs nothing', async () => {
  const { stores, clubApi } = await phoneOf(leo);
  const { selfStore, createClubStore } = stores;
  const balance = async () => {
    await selfStore.updateUserInfoWithApi();
    return selfStore.userInfo!.diamond;
  };
  service.control.change(leo, { diamond: 1500 });
  createClubStore.setClubName('Evening Rowers');
  createClubStore.setClubNotice('Oars at seven.');
  createClubStore.setClubSendTime(3, '18:00:00');

  createClubStore.setClubMoney(100); // yuan a day: 1000 diamonds. A second club costs another 1000
  await expect(clubApi.createClub(createClubStore.body)).rejects.toMatchObject({
    message: 'Diamond Not Enough',
    body: { least_diamond: 2000, remain_diamond: 1500 },
  });
  expect(await balance()).toBe(1500);

  createClubStore.setClubMoney(20);
  const club = await clubApi.createClub(createClubStore.body);
  expect(club).toMatchObject({ notice: 'Oars at seven.', send_time: { time: '18:00:00' }, packet_money: 20 });
  await expect(clubApi.createClub(createClubStore.body)).rejects.toMatchObject({ message: 'Club Exists' });
  expect(await balance()).toBe(500);
});

test('a dissolved club disappears from the Club tab of all members', async () => {
  const owner = await phoneOf(leo);
  const member = await phoneOf('10002');
  const rows = ({ stores }: Client) =>
    stores.clubChatStore.showClubHistoryList.map(({ clubName }) => clubName);
  await vi.waitFor(() => expect(rows(owner)).toContain(house));
  await vi.waitFor(() => expect(rows(member)).toContain(house));
  await vi.waitFor(() => expect(member.stores.appStore.isSocketConnect).toBe(true));

  const { id } = owner.stores.selfStore.createClubList[0];
  await owner.clubApi.leaveClub(id);
  await owner.stores.selfStore.removeClub(id);
  await vi.waitFor(() => expect(rows(owner)).not.toContain(house));
  await vi.waitFor(() => expect(rows(member)).not.toContain(house));
  expect(member.events.clubEvent).toEqual({ id, type: ClubEvent.Released });
});

test('clubs are sorted by the time when their last message was written, not when it arrived', async () => {
  const { stores } = await phoneOf(leo);
  const written = () => stores.clubChatStore.showClubHistoryList.filter(({ lastChat }) => lastChat);
  await vi.waitFor(() => expect(written().length).toBeGreaterThan(2));
  expect(written().map(({ updateTime }) => updateTime)).toEqual(
    written().map(({ lastChat }) => lastChat!.createTime),
  );
});

test('a new club stays in the list when an older list is applied at the same time', async () => {
  const { clubChatStore, selfStore } = (await phoneOf(leo)).stores;
  const [joined, ...before] = selfStore.joinClubList;
  const rooms = () => clubChatStore.joinClubChatHistoryList.map(({ clubId }) => clubId);
  await vi.waitFor(() => expect(rooms()).toContain(joined.id));
  await Promise.all([
    clubChatStore.initJoinClubChatHistory(before),
    clubChatStore.initJoinClubChatHistory([joined, ...before]),
  ]);
  expect(rooms()).toContain(joined.id);
});

test('a response without the lists of clubs removes no club and no messages', async () => {
  const { clubChatStore, selfStore } = (await phoneOf(leo)).stores;
  const follow = async () => {
    await clubChatStore.initMyClubChatHistory([...selfStore.createClubList]);
    await clubChatStore.initJoinClubChatHistory([...selfStore.joinClubList]);
    const { myClubChatHistoryList, joinClubChatHistoryList } = clubChatStore;
    return [...myClubChatHistoryList, ...joinClubChatHistoryList].filter(({ lastChat }) => lastChat).length;
  };
  await vi.waitFor(async () => expect(await follow()).toBeGreaterThan(2));
  const before = await follow();
  service.control.faults({ path: '/users/clubs', status: 200, body: {} });
  await selfStore._fetchJoinClubList();
  await follow();
  await selfStore._fetchJoinClubList();
  expect(await follow()).toBe(before);
});

test('a late response with old clubs does not replace a newer one', async () => {
  const { selfStore } = (await phoneOf(leo)).stores;
  const [{ id }] = selfStore.createClubList;
  let first: Promise<unknown> | undefined;
  await new Promise<void>((asked) => {
    const hold = () => {
      asked();
      return new Promise((answer) => setTimeout(answer, 300));
    };
    service.control.faults({ path: '/users/clubs', hold });
    first = selfStore._fetchJoinClubList();
  });
  service.control.club(id, { name: 'Renamed' });
  await Promise.all([first, selfStore._fetchJoinClubList()]);
  expect(selfStore.createClubList.find((club) => club.id === id)?.name).toBe('Renamed');
});

test("the member's changes stay when lists arrive that were requested before them", async () => {
  const { stores, clubApi } = await phoneOf(leo);
  const { selfStore, clubMemberListStore, clubInfoStore } = stores;
  const { chatService } = await import('../src/services/chat/chatService');
  const { mute } = await import('../src/screens/club/settings/switches');
  const [{ id }] = selfStore.createClubList;
  service.control.faults({ path: '/users/clubs', hold: () => mute(id, true) });
  await selfStore._fetchJoinClubList();
  expect(selfStore.createClubList.find((club) => club.id === id)?.flag_disturb).toBe(Flag.yes);

  await selfStore.fetchFriendList();
  service.control.faults({ path: '/friends', hold: () => chatService.setFriendTop(isabel, Flag.yes) });
  await selfStore.fetchFriendList();
  expect(getExistFriend(selfStore.friendList!, isabel)?.flag_top).toBe(Flag.yes);

  await clubMemberListStore.getClubMembersWithApi(id);
  const guest = clubMemberListStore.getClubMembers(id, ClubMemberType.Normal)[0].id;
  const remove = async () => {
    await clubApi.removeClubMember(id, guest);
    clubMemberListStore.removeClubMember(id, guest);
  };
  service.control.faults({ path: `/clubs/${id}/users`, hold: remove });
  await clubMemberListStore.getClubMembersWithApi(id);
  expect(clubMemberListStore.getClubMembers(id).map((member) => member.id)).not.toContain(guest);

  await clubInfoStore.getClubInfoWithApi(id);
  service.control.faults({ path: '/clubs/info', hold: () => mute(id, false) });
  await clubInfoStore.getClubInfoWithApi(id);
  expect(clubInfoStore.getSwitch(id)).toBe(false);
});

test('a second club is begun only after a question about its price, however slow the line is', async () => {
  const client = await openClient({ answers: ['confirm'] });
  const { createClub } = await import('../src/screens/club/tab/createClub');
  let answer = () => {};
  const late = new Promise<void>((done) => {
    answer = done;
  });
  service.control.faults({ path: '/users/clubs', hold: () => late });
  await client.signIn(leo);
  const beginning = createClub();
  answer();
  await beginning;
  expect(client.seen.slice(-2)).toEqual([
    ['ask', 'Create Club', expect.stringContaining('diamonds')],
    ['open', 'ClubNameScreen', { type: 'create' }],
  ]);
});

test('clubs that were founded since the member last opened the list are marked as new', async () => {
  const { stores, clubApi } = await phoneOf(leo);
  const { clubListStore } = stores;
  const look = async () => {
    await clubListStore.getClubList(RefreshState.FirstLoad, ClubSearchType.Newest);
    return clubListStore.result[ClubSearchType.Newest].list.filter(({ isNew }) => isNew);
  };
  expect(await look()).toEqual([]);
  const body = { name: 'Late Lanterns', gender_limit: 3, send_time_id: 1, packet_money: 20, notice: 'Soon.' };
  await new Promise((done) => setTimeout(done, 1000)); // the service sends the age of clubs in whole seconds
  await clubApi.createClub(body);
  expect((await look()).map(({ name }) => name)).toEqual(['Late Lanterns']);
});

test("changes of roles and members update a club's loaded list, and create none", async () => {
  const { stores } = await phoneOf(leo);
  const { clubMemberListStore: store, selfStore } = stores;
  const { id } = selfStore.createClubList[0];
  const secretaries = () => store.getClubMembers(id, ClubMemberType.Secretary).map((member) => member.id);
  store.updateClubMemberStatus(id, [{ id: '10002', type: ClubMemberType.Secretary }]);
  expect(store.getClubMembers(id)).toEqual([]);

  await store.getClubMembersWithApi(id);
  expect(secretaries()).toEqual(['10003']);
  store.updateClubMemberStatus(id, [
    { id: '10002', type: ClubMemberType.Secretary },
    { id: '10003', type: ClubMemberType.Normal },
    { id: 'nobody', type: ClubMemberType.Secretary },
  ]);
  expect(secretaries()).toEqual(['10002']);
  store.removeClubMember(id, '10002');
  expect(secretaries()).toEqual([]);
});

test('a club can become private though its members could not be loaded', async () => {
  const { stores } = await phoneOf(leo);
  const { clubMemberListStore: store, clubInfoStore, selfStore } = stores;
  const { setPrivate } = await import('../src/screens/club/settings/switches');
  const { id } = selfStore.createClubList[0];
  service.control.faults({ path: `/clubs/${id}/users`, status: 500 });
  await expect(store.getClubMembersWithApi(id)).rejects.toThrow();

  await clubInfoStore.getClubInfoWithApi(id);
  await setPrivate(id, true, store.getClubMembers(id, ClubMemberType.Owner)[0]?.vip);
  expect(clubInfoStore.getPrivacySwitch(id)).toBe(true);
});

test('a member whose VIP level is too low for a private club reads the current minimum', async () => {
  const { stores, seen } = await phoneOf(leo);
  const { setPrivate } = await import('../src/screens/club/settings/switches');
  stores.appStore.updateBackendConfig({ club_open_private_mode_vip: 33 });
  await setPrivate(stores.selfStore.createClubList[0].id, true, 32);
  expect(seen.at(-1)?.[2]).toContain('VIP level 33');
});

test('a new secretary is in the list though the response to the appointment was lost', async () => {
  const { stores, clubApi, lostAnswer } = await phoneOf(leo);
  const { clubMemberListStore: members, selfStore, appStore } = stores;
  const { id } = selfStore.createClubList[0];
  await members.getClubMembersWithApi(id);
  await vi.waitFor(() => expect(appStore.isSocketConnect).toBe(true));
  const secretaries = () => members.getClubMembers(id, ClubMemberType.Secretary).map((member) => member.id);
  lostAnswer('PUT /clubs/set_assi', 2);
  await expect(clubApi.addClubSecretaries(id, ['10002'])).rejects.toThrow();
  await vi.waitFor(() => expect(secretaries()).toContain('10002'));
});

test('the stack of game cards never ends, and never contains a card twice', async () => {
  const { stores } = await phoneOf(leo);
  const { clubGameStore: store } = stores;
  await store.getAdventureList();
  const all = store.adventureList.length;
  for (let turn = 0; turn < 3 * all; turn++) {
    const waiting = store.showAdventureList.slice(1, 6);
    store.updateList(1);
    expect(store.showAdventureList.slice(0, 5)).toEqual(waiting);
    expect(new Set(store.showAdventureList).size).toBe(store.showAdventureList.length);
  }
  expect(store.adventureList).toHaveLength(all);
});

test('an application expires when its club is dissolved', async () => {
  const owner = await phoneOf(leo);
  const applicant = await phoneOf(naomi);
  const { canReply } = await import('../src/screens/club/centre/answers');
  const { clubNotificationStore: centre } = applicant.stores;
  const state = async () => {
    await centre.getMessageCenterList(RefreshState.FirstLoad);
    return applicant.statusText(centre.result.list[0], true);
  };
  const club = owner.stores.selfStore.createClubList.find(({ name }) => name === house)!;
  await applicant.clubApi.applyJoinClub(club.id, 'I bring cake.');
  expect(await state()).toBe('pending');
  const [{ id }] = centre.result.list;
  expect(canReply(centre.result.list[0])).toBe(false);
  centre.addChat(id, { id: 'answer', sender: leo, content: 'Which cake?' } as SpaceChat);
  expect(canReply(centre.result.list[0])).toBe(true);

  await owner.clubApi.leaveClub(club.id);
  expect(await state()).toBe('expiredNew');
  centre.addChat(id, { id: 'answer', sender: leo, content: 'Which cake?' } as SpaceChat);
  expect(canReply(centre.result.list[0])).toBe(false);
});

test('an application is stored on the phone with its replies, also when they arrive without it', async () => {
  const owner = await phoneOf(leo);
  const applicant = await phoneOf(naomi);
  const club = owner.stores.selfStore.createClubList.find(({ name }) => name === house)!;
  await applicant.clubApi.applyJoinClub(club.id, 'I bring cake.');
  const { clubNotificationStore: centre, clubMessageStore } = owner.stores;
  await centre.getMessageCenterList(RefreshState.FirstLoad);
  const { id, nickname, avatar, vip } = centre.result.list[0];
  const { clubMessageService: kept } = owner;
  const reply = (content: string) => ({ data: { from: naomi, msg: { club_msg_id: id, content } } });
  const shown = () => clubMessageStore.clubMsgs.map(({ content }) => content);

  await kept.userApplyJoinMineClue({ msg: { id }, club, applicant: { id: naomi, nickname, avatar, vip } });
  await kept.replyMsg(JSON.stringify(reply('Two, even.')));
  expect(shown()).toEqual([`${nickname} : I bring cake.~!~${nickname} : Two, even.`]);

  await kept.deleteMsgOne(id);
  expect(shown()).toEqual([]);
  await kept.replyMsg({ ...reply(''), contentlist: ['One', 'Two'] }, true);
  expect(clubMessageStore.clubMsgs).toMatchObject([
    { id, clubid: club.id, msguserid: naomi, content: `~!~${nickname} : One~!~${nickname} : Two` },
  ]);
  await kept.emptyMsg();
  expect(shown()).toEqual([]);
});

test('a reply counts as unread once, though the app ended before it acknowledged it', async () => {
  const owner = await phoneOf(leo);
  const club = owner.stores.selfStore.createClubList.find(({ name }) => name === house)!;
  const applicant = await phoneOf(naomi);
  await applicant.clubApi.applyJoinClub(club.id, 'I bring cake.');
  await owner.stores.clubNotificationStore.getMessageCenterList(RefreshState.FirstLoad);
  await vi.waitFor(() => expect(applicant.stores.appStore.isSocketConnect).toBe(true));

  const { spaceChatDao } = await import('../src/db/spaceChatDao');
  const insert = spaceChatDao.insert.bind(spaceChatDao);
  const inserting = vi.spyOn(spaceChatDao, 'insert').mockImplementationOnce(async (replies) => {
    const stored = await insert(replies);
    applicant.kill();
    return stored;
  });
  await owner.spaceChatService.send(owner.stores.clubNotificationStore.result.list[0].id, naomi, 'Which?');
  await vi.waitFor(() => expect(inserting).toHaveBeenCalled());

  const again = await openClient({ folder: applicant.folder });
  await again.start();
  await vi.waitFor(() => expect(service.control.waiting(naomi)).toEqual([]));
  expect(again.stores.bubbleStore.mainBubble?.club.messageCenterNum).toBe(1);
});

test('a game opens its page only if the member has not left the room meanwhile', async () => {
  const member = await phoneOf(leo);
  const { startGame } = await import('../src/screens/clubroom/room/truthOrDare');
  const { id } = member.stores.selfStore.joinClubList.find(({ name }) => name === 'Night Kitchen')!;
  const before = member.seen.length;
  const opened = () => member.seen.slice(before);

  await member.leftMeanwhile('GET /club_adventure_game/now', () => startGame(id), member.moveOn);
  expect(opened()).toEqual([]);
  await startGame(id);
  expect(opened()).toEqual([['open', 'StartClubGameScreen', { clubId: id }]]);
});

test('a switch that the service refuses goes back', async () => {
  const { stores } = await phoneOf(leo);
  const { mute } = await import('../src/screens/club/settings/switches');
  await stores.selfStore._fetchJoinClubList();
  const [{ id }] = stores.selfStore.createClubList;
  await stores.clubInfoStore.getClubInfoWithApi(id);
  const before = stores.clubInfoStore.getSwitch(id);
  service.control.faults({ path: '/clubs/*', method: 'PUT', status: 403 });
  await mute(id, !before);
  expect(stores.clubInfoStore.getSwitch(id)).toBe(before);
});
