import { personalTaskApi, type RewardPacket } from '../../api/personalTaskApi';
import { rechargeApi } from '../../api/rechargeApi';
import type { Id } from '../../api/types';
import { Flag } from '../../core/enums';
import { createStores } from '../../core/registry';
import { sameId } from '../../core/sameId';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { PackType } from '../../models/chat/enums';
import type { Payment } from '../../models/payment';
import { type Submission, showReward, showRewarded, showVerdict, taskActions } from '../chat/actions/tasks';
import { nicknameOf } from '../user/nicknameOf';
import { payable } from './payable';
import { findRow, isSince } from './proof';

interface Reward {
  submitId: Id;
  userId: string;
  /** The message that proves that the task is done; missing for a reward from the list of all proofs. */
  chat?: Submission;
  /** Only with `chat`: 1 tells the world channel of the reward, -1 keeps it private. */
  flag?: 1 | -1;
}

/** The red packet of a paid reward; `undefined` unless exactly one packet can be it. */
async function packetOf(payment: Payment): Promise<RewardPacket | undefined> {
  const { list } = await rechargeApi.getPackList(0, 20, 'send');
  const fitting = list.filter(
    ({ type, send_time }) => type === PackType.PersonalTask && isSince(payment, send_time),
  );
  return fitting.length === 1 ? { ...fitting[0], memo: '' } : undefined;
}

/** The reward for a proof that somebody has done the member's own task. Each proof is rewarded once. */
export const reward = payable<Reward, { friend_flag: Flag; packet: RewardPacket }>({
  kind: 'reward',
  subject: ({ submitId }) => String(submitId),
  name: async ({ userId }) => format(translate('theReward'), { name: await nicknameOf(userId) }),
  send: ({ submitId, chat, flag = 1 }, id) =>
    chat ? taskActions.likePersonalTask(chat, flag, id) : personalTaskApi.like(submitId, undefined, id),
  requiredFields: ['friend_flag', 'packet'],

  async find({ submitId }) {
    const load = (pos: number, limit: number) => personalTaskApi.getSubmitHistoryList(pos, limit);
    const proof = await findRow(load, ({ id }) => sameId(id, submitId));
    return proof?.like_flag === Flag.yes ? 'yes' : 'no';
  },

  /**
   * A reward can make a friend of a stranger. With a response, the friend is added to the list here; without
   * one, the next full list brings the friend.
   */
  async paid({ submitId, userId, chat }, answer, payment) {
    if (!chat) await showVerdict(submitId, 'praise');
    if (chat && !answer) {
      await showRewarded(chat);
      const packet = await packetOf(payment);
      if (packet) await showReward(chat, packet, payment.id);
    }
    if (!chat && answer && answer.friend_flag === Flag.no)
      await createStores().selfStore.localMergeFriendList(userId, Flag.no);
  },
});
