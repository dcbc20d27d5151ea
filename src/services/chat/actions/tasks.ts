import { clubTaskApi } from '../../../api/clubTaskApi';
import { personalTaskApi } from '../../../api/personalTaskApi';
import type { Id } from '../../../api/types';
import { Flag } from '../../../core/enums';
import { createStores } from '../../../core/registry';
import type { ChatOf } from '../../../models/chat/Chat';
import { type ChatContentType, PackType } from '../../../models/chat/enums';
import type { PersonalTaskSubmit } from '../../../models/club/ClubTask';
import { ClubTaskStatus } from '../../../models/club/enums';
import { randomId } from '../../../platform/digest';
import { paying } from '../../wallet/paying';
import { chatBaseService } from '../chatBaseService';
import { afterwards, orRefused } from './refused';

/** Shows what somebody did for a task. */
type Submission = ChatOf<ChatContentType.Image | ChatContentType.Video>;

const { Good, Bad, OverTime } = ClubTaskStatus;

const review = (chat: Submission, verdict: Partial<PersonalTaskSubmit>): Promise<void> => {
  const personalTaskSubmit = { ...chat.content.personalTaskSubmit!, ...verdict };
  const content = { ...chat.content, personalTaskSubmit };
  return chatBaseService.updateChat(createStores().privateChatStore, { ...chat, content });
};

const clubRoom = () => createStores().clubChatStore;

/** The club's daily task. */
const setTask = (id: string, status: ClubTaskStatus, refusedBy?: string) =>
  clubRoom().updateClubTaskStatus(id, status, false, refusedBy);

async function praise(submitId: Id, messageId: string, type: 1 | 2): Promise<void> {
  const { appStore, selfStore } = createStores();
  const { club_task_praise_diamond, club_ad_game_praise_diamond } = appStore.backendConfig ?? {};
  const price = Number(type === 1 ? club_task_praise_diamond : club_ad_game_praise_diamond);
  const answer = await paying(price, () => clubTaskApi.praiseClubTask(submitId, messageId, type));
  if (answer) selfStore.updateDiamonds(answer.remain_diamond);
}

/** A video that answers a truth-or-dare card. */
const setAdventure = (id: string, status: ClubTaskStatus) => clubRoom().updateClubAdvTaskStatus(id, status);

export const taskActions = {
  /** 1 tells the world channel, -1 keeps it private. The reward leaves as a red packet of the conversation. */
  async likePersonalTask(chat: Submission, flag: 1 | -1): Promise<void> {
    const { selfStore, privateChatStore } = createStores();
    const liked = () => review(chat, { isLike: Flag.yes });
    const messageNo = randomId();
    const { submitId } = chat.content.personalTaskSubmit!;
    const { friend_flag, packet } = await orRefused(personalTaskApi.like(submitId, flag, messageNo), {
      '403 Already Liked': liked,
    });
    selfStore.updateUserInfoWithApi().catch(() => {}); // the answer doesn't tell the balance

    if (Number(friend_flag) === Flag.no)
      await afterwards(selfStore.localMergeFriendList(chat.target, Flag.no));
    const content = {
      packId: packet.id,
      type: PackType.PersonalTask,
      remark: packet.memo,
      totalNumber: packet.total_num,
      totalMoney: packet.total_money,
    };
    await afterwards(liked());
    await afterwards(chatBaseService.sendPacket(privateChatStore, content, messageNo, chat.target));
  },

  async rejectPersonalTask(chat: Submission): Promise<void> {
    await orRefused(personalTaskApi.reject(chat.content.personalTaskSubmit!.submitId), {
      '403 Already Liked': () => review(chat, { isLike: Flag.yes }),
    });
    await afterwards(review(chat, { isReject: Flag.yes }));
  },

  async likeClubTask({ id, content }: Submission): Promise<void> {
    await praise(content.clubTaskSubmit!.submit_id!, id, 1);
    await afterwards(setTask(id, Good));
  },

  async rejectClubTask({ id, content }: Submission): Promise<void> {
    await orRefused(clubTaskApi.refuseClubTask(content.clubTaskSubmit!.submit_id!), {
      '403 Task Is Over': () => setTask(id, OverTime),
      '409 owner already like': () => setTask(id, Good),
    });
    await afterwards(setTask(id, Bad, createStores().selfStore.userInfo!.id));
  },

  async likeClubAdvTask({ id, content }: ChatOf<ChatContentType.Video>): Promise<void> {
    await praise(content.clubAdventureGameSubmit!.submit_id!, id, 2);
    await afterwards(setAdventure(id, Good));
  },

  async rejectClubAdvTask({ id, content }: ChatOf<ChatContentType.Video>): Promise<void> {
    await orRefused(clubTaskApi.refuseClubAdvTask(content.clubAdventureGameSubmit!.submit_id!, id), {
      '403 Has Liked': () => setAdventure(id, Good),
    });
    await afterwards(setAdventure(id, Bad));
  },
};
