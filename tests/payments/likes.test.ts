import { expect, vi } from 'vitest';
import { Device } from '../../service/testing/device';
import type { PersonalTaskRecord } from '../../src/models/personalTask';
import type { Submission } from '../../src/services/chat/actions/tasks';
import type { Client } from '../client';
import { service } from '../world';
import { leo, loadSpend, testPayments, yueran } from './situations';

/** Returns the message with which a member has answered the task of Leo's club. */
const answerToTask = ({ chatDao }: Client) =>
  vi.waitFor(async () => {
    const chat = (await chatDao.queryById('seed-club-answer', leo)) as Submission | undefined;
    expect(chat?.content.clubTaskSubmit?.submit_id).toBeDefined();
    return chat!;
  });

testPayments({
  'a like for an answer in a club': {
    route: 'POST /club_task/like',
    price: 10,
    addsUp: true,
    async open(client) {
      const { answerLike } = await import('../../src/services/spending/likes');
      const chat = await answerToTask(client);
      const spend = await loadSpend();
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
      const spend = await loadSpend();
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
      const spend = await loadSpend();
      return async () => (await spend(reward, { submitId, userId: yueran }, 100)).paid;
    },
  },
});
