import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, vi } from 'vitest';
import { Device } from '../../service/testing/device';
import type { PersonalTaskRecord } from '../../src/models/personalTask';
import { AvatarFrame } from '../../src/models/user';
import type { Submission } from '../../src/services/chat/actions/tasks';
import type { Client } from '../client';
import { service } from '../world';
import { leo, prove, yueran } from './situations';

/** What the pages do when their button is pressed, without their pages. */
const spending = async () => (await import('../../src/services/spending/spend')).spend;

/** Somebody has done the task of Leo's club; the answer lies in its chat. */
const answerToTask = ({ chatDao }: Client) =>
  vi.waitFor(async () => {
    const chat = (await chatDao.queryById('seed-club-answer', leo)) as Submission | undefined;
    expect(chat?.content.clubTaskSubmit?.submit_id).toBeDefined();
    return chat!;
  });

prove({
  'a like for an answer in a club': {
    route: 'POST /club_task/like',
    price: 10,
    addsUp: true,
    async open(client) {
      const { answerLike } = await import('../../src/services/spending/likes');
      const chat = await answerToTask(client);
      const spend = await spending();
      return async () => (await spend(answerLike, { chat }, 10)).paid;
    },
  },
  'a like for a finished task': {
    route: 'POST /clubs/thumbsUp',
    price: 10,
    addsUp: true,
    async open(client) {
      const { missionLike } = await import('../../src/services/spending/likes');
      const { sender: userId, content } = await answerToTask(client);
      const id = content.clubTaskSubmit!.submit_id!;
      const spend = await spending();
      return async () => (await spend(missionLike, { id, userId }, 10)).paid;
    },
  },
  "a reward for a proof of the member's own task": {
    route: 'POST /personal_task/like',
    price: 100,
    once: true,
    async open() {
      const { personalTaskApi } = await import('../../src/api/personalTaskApi');
      const { reward } = await import('../../src/services/spending/rewards');
      const friend = await Device.signIn(service, yueran);
      const tasks = (await friend.call('GET', `/users/${leo}/personal_task`)).body
        .list as PersonalTaskRecord[];
      const { id: task_id, content_type: type } = tasks.find(({ reward: sum }) => sum === 100)!;
      const { file_id } = (await friend.call('POST', '/file', { type })).body;
      await friend.call('POST', '/personal_task/submit', { task_id, file_id });
      service.control.review({ approved: true });
      const [{ id: submitId }] = (await personalTaskApi.getSubmitHistoryList(0, 1)).list;
      const spend = await spending();
      return async () => (await spend(reward, { submitId, userId: yueran }, 100)).paid;
    },
  },
  bets: {
    route: 'POST /guess/*',
    price: 300,
    addsUp: true,
    async open() {
      const { bets } = await import('../../src/services/spending/games');
      const spend = await spending();
      return async () => (await spend(bets, ['12345', '54321', '11111'], 300)).paid;
    },
  },
  'a questionnaire': {
    route: 'POST /question/release',
    price: 10_000,
    once: true,
    async open() {
      const { worldQuestionApi } = await import('../../src/api/worldQuestionApi');
      const { questionnaire } = await import('../../src/services/spending/games');
      for (let draft = await worldQuestionApi.choiceQuestion(1); draft.subject; ) {
        const { subject_id, answer } = draft.subject;
        draft = await worldQuestionApi.doChoiceQuestion({ subject_id, language: 1, answer_id: answer[0].id });
      }
      const spend = await spending();
      return async () => (await spend(questionnaire, { money: 1000 }, 10_000)).paid;
    },
  },
  'an event': {
    route: 'POST /party',
    price: 300,
    async open() {
      const { PartyInfo } = await import('../../src/stores/party/PartyStore');
      const { publish } = await import('../../src/screens/party/form/partyForm');
      const tea = { partyName: 'Tea', partyTimesNum: 0, partyArea: 'Here', partyRedEnvelops: '300' };
      return () => publish(new PartyInfo(tea), { type: 1 });
    },
  },
  "a higher reward for an event's guests": {
    route: 'PUT /party/*',
    price: 100,
    once: true,
    async open() {
      const { partyApi } = await import('../../src/api/partyApi');
      const { PartyInfo } = await import('../../src/stores/party/PartyStore');
      const { change, fromParty, publish } = await import('../../src/screens/party/form/partyForm');
      const tea = { partyName: 'Tea', partyTimesNum: 0, partyArea: 'Here', partyRedEnvelops: '300' };
      await publish(new PartyInfo(tea), { type: 1 });
      const { list } = await partyApi.getPartyList({ pos: 0, limit: 20, type: 2 });
      const { id } = list.find(({ name }) => name === 'Tea')!;
      const party = await partyApi.getPartyDetail(id);
      const info = fromParty(party);
      info.partyRedEnvelops = '400';
      return () => change(party, info);
    },
  },
  'a new name for a club': {
    route: 'PUT /clubs/*',
    price: 200,
    once: true,
    async open({ stores }) {
      const { clubApi } = await import('../../src/api/clubApi');
      const { clubName } = await import('../../src/services/spending/clubs');
      await vi.waitFor(() => expect(stores.selfStore.createClubList).not.toEqual([]));
      const [{ id: clubId }] = stores.selfStore.createClubList;
      await clubApi.renameClub(clubId, 'The first one is free');
      const spend = await spending();
      return async () => (await spend(clubName, { clubId, name: 'Night Owls' }, 0)).paid;
    },
  },
  'a post': {
    route: 'POST /world_moment',
    price: 20,
    async open({ folder }) {
      const { worldWallApi } = await import('../../src/api/worldWallApi');
      const { worldWallService } = await import('../../src/services/world/worldWallService');
      await worldWallApi.createWorldWall({ user_id: leo, context: 'The free one', file_num: 0 });
      const photo = join(folder, 'a.png');
      writeFileSync(photo, 'a picture');
      // Its page sends one at a time: measuring the photos comes before the money.
      let sending: Promise<boolean> | undefined;
      return () => {
        sending ??= worldWallService
          .startWorldWall({ context: 'Look' }, { photos: [photo] }, 20)
          .finally(() => {
            sending = undefined;
          });
        return sending;
      };
    },
  },
  'a frame': {
    route: 'POST /avatarframe',
    price: 13_000,
    once: true,
    async open() {
      const { frame } = await import('../../src/services/spending/own');
      const spend = await spending();
      const wish = { id: 1, type: AvatarFrame.Christmas2019 };
      return async () => (await spend(frame, wish, 13_000)).paid;
    },
  },
  'a change of the nickname': {
    route: 'POST /users/changenickname',
    price: 100,
    async open() {
      const { nicknameChance } = await import('../../src/services/spending/own');
      const spend = await spending();
      return async () => (await spend(nicknameChance, {}, 100)).paid;
    },
  },
  'a super club': {
    route: 'PUT /clubs/upgrade_super_club',
    price: 10_000,
    once: true,
    async open({ stores }) {
      const { superClub } = await import('../../src/services/spending/clubs');
      service.control.change(leo, { vip: 200 });
      await vi.waitFor(() => expect(stores.selfStore.createClubList).not.toEqual([]));
      const [{ id: clubId }] = stores.selfStore.createClubList;
      const spend = await spending();
      return async () => (await spend(superClub, { clubId }, 10_000)).paid;
    },
  },
  'a withdrawal': {
    route: 'POST /withdraw',
    price: 4000,
    purse: 'ticket',
    once: true,
    async open({ folder }) {
      const { uploadApi } = await import('../../src/api/uploadApi');
      const { withdraw } = await import('../../src/screens/wallet/withdraw/withdraw');
      const card = join(folder, 'card.png');
      writeFileSync(card, 'a picture');
      const { id } = await uploadApi.uploadIdentityFront(card, 'AB1234567');
      await uploadApi.uploadIdentityBack(card, id);
      service.control.review({ approved: true });
      const { withdrawApi } = await import('../../src/api/withdrawApi');
      await withdrawApi.bindAlipayAccount({ alipay_account: 'leo@corvida.example', true_name: 'Leo' });
      return () => withdraw(4000);
    },
  },
});
