import { clubTaskApi } from '../../../api/clubTaskApi';
import { personalTaskApi, type RewardPacket } from '../../../api/personalTaskApi';
import type { Id } from '../../../api/types';
import { Flag } from '../../../core/enums';
import { createStores } from '../../../core/registry';
import { chatDao } from '../../../db/chatDao';
import type { ChatOf } from '../../../models/chat/Chat';
import { type ChatContentType, PackType } from '../../../models/chat/enums';
import type { Media } from '../../../models/chat/kinds';
import type { PersonalTaskSubmit } from '../../../models/club/ClubTask';
import { ClubTaskStatus } from '../../../models/club/enums';
import { randomId } from '../../../platform/digest';
import { chatBaseService } from '../chatBaseService';
import { updateContent } from '../updateContent';
import { bestEffort, handleRefusals } from './refused';

/** A picture or video that proves that a task is done. */
export type Submission = Media;

const { Good, Bad, OverTime } = ClubTaskStatus;

type Verdict = 'praise' | 'reject';
const verdicts: Record<Verdict, Partial<PersonalTaskSubmit>> = {
  praise: { isLike: Flag.yes },
  reject: { isReject: Flag.yes },
};

/** Shows whether the proof of a task was accepted: in its conversation, and in the list of all proofs. */
export async function showVerdict(submitId: Id, verdict: Verdict, known?: Submission): Promise<void> {
  const { selfStore, taskHistoryStore, privateChatStore } = createStores();
  taskHistoryStore.addPraiseStatus(submitId, verdict);
  const updateMessage = async () => {
    const chat = known ?? ((await chatDao.queryProof(selfStore.userInfo!.id, submitId)) as Submission | null);
    if (!chat) return;
    await updateContent(privateChatStore, chat, ({ personalTaskSubmit }) => ({
      personalTaskSubmit: { ...personalTaskSubmit!, ...verdicts[verdict] },
    }));
  };
  await bestEffort(updateMessage());
}

const review = (chat: Submission, verdict: Verdict): Promise<void> =>
  showVerdict(chat.content.personalTaskSubmit!.submitId, verdict, chat);

export const showRewarded = (chat: Submission) => review(chat, 'praise');

const clubRoom = () => createStores().clubChatStore;

/** Sets the status of a submission for the club's daily task. */
const setTask = (id: string, status: ClubTaskStatus, refusedBy?: string) =>
  clubRoom().updateClubTaskStatus(id, status, false, refusedBy);

/** Sets the status of a video that answers a truth-or-dare card. */
const setAdventure = (id: string, status: ClubTaskStatus) => clubRoom().updateClubAdvTaskStatus(id, status);

export const showLiked = ({ id, content }: Submission) =>
  content.clubTaskSubmit ? setTask(id, Good) : setAdventure(id, Good);

/** Adds the red packet that rewards a member for a task to the conversation. */
export async function showReward(chat: Submission, packet: RewardPacket, messageNo: string): Promise<void> {
  const content = {
    packId: packet.id,
    type: PackType.PersonalTask,
    remark: packet.memo,
    totalNumber: packet.total_num,
    totalMoney: packet.total_money,
  };
  await showRewarded(chat);
  await bestEffort(
    chatBaseService.sendPacket(createStores().privateChatStore, content, messageNo, chat.target),
  );
}

export const taskActions = {
  /** `flag`: 1 tells the world channel of the reward, -1 keeps the reward private. */
  async likePersonalTask(chat: Submission, flag: 1 | -1, messageNo = randomId()) {
    const { selfStore } = createStores();
    const { submitId } = chat.content.personalTaskSubmit!;
    const answer = await handleRefusals(personalTaskApi.like(submitId, flag, messageNo), {
      '403 Already Liked': () => showRewarded(chat),
    });
    const { friend_flag, packet } = answer;
    if (!packet) return answer;

    if (friend_flag === Flag.no) await bestEffort(selfStore.localMergeFriendList(chat.target, Flag.no));
    await showReward(chat, packet, messageNo);
    return answer;
  },

  async rejectPersonalTask(chat: Submission): Promise<void> {
    await handleRefusals(personalTaskApi.reject(chat.content.personalTaskSubmit!.submitId), {
      '403 Already Liked': () => showRewarded(chat),
    });
    await review(chat, 'reject');
  },

  async rejectClubTask({ id, content }: Submission): Promise<void> {
    await handleRefusals(clubTaskApi.refuseClubTask(content.clubTaskSubmit!.submit_id!), {
      '403 Task Is Over': () => setTask(id, OverTime),
      '409 owner already like': () => setTask(id, Good),
    });
    await bestEffort(setTask(id, Bad, createStores().selfStore.userInfo!.id));
  },

  async rejectClubAdvTask({ id, content }: ChatOf<ChatContentType.Video>): Promise<void> {
    await handleRefusals(clubTaskApi.refuseClubAdvTask(content.clubAdventureGameSubmit!.submit_id!, id), {
      '403 Has Liked': () => setAdventure(id, Good),
    });
    await bestEffort(setAdventure(id, Bad));
  },
};
