import { isTemporary } from '../../api/ApiFailure';
import { clubApi } from '../../api/clubApi';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { resetAtSignOut } from '../../core/resetAtSignOut';
import { sameId } from '../../core/sameId';
import { spaceChatDao } from '../../db/spaceChatDao';
import type { SpaceChat } from '../../models/chat';
import { longestText } from '../../models/chat/written';
import type { Payload } from '../../models/payload';
import { randomId } from '../../platform/digest';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { parsed } from '../socket/parsed';
import { sendSpaceMsg } from '../socket/socketEmit';

/** Converts a payload to a reply. The list is empty if the payload is unreadable or for somebody else. */
function toReply(payload: Payload, self: string | undefined): SpaceChat[] {
  try {
    const { datetime, data } = payload;
    const { chatId, club_msg_id, content } = parsed(data.msg);
    if (!chatId || !sameId(data.to, self)) return [];
    const text = String(content).slice(0, longestText);
    const reply = { id: String(chatId), owner: String(data.to), sender: String(data.from), content: text };
    return [{ ...reply, clubMsgId: String(club_msg_id), createTime: TimeUtils.happened(datetime) }];
  } catch {
    return [];
  }
}

/**
 * Whether a thread exists: the app of another member could send any id. If the service can't be reached, the
 * reply is accepted.
 */
const isThread = (id: string): Promise<boolean> => clubApi.getClubMsg(id).then(() => true, isTemporary);

async function inThreads(replies: SpaceChat[]): Promise<SpaceChat[]> {
  const ids = [...new Set(replies.map(({ clubMsgId }) => clubMsgId))];
  const known = new Map(await Promise.all(ids.map(async (id) => [id, await isThread(id)] as const)));
  return replies.filter(({ clubMsgId }) => known.get(clubMsgId));
}

/** The last reply that the service hasn't confirmed, by thread and receiver. Sent again, it keeps its id. */
const unconfirmed = resetAtSignOut(new Map<string, Pick<SpaceChat, 'id' | 'content'>>());

/** Replies in the thread of a club message. */
export const spaceChatService = {
  async onReceive(payloads: Payload[]): Promise<void> {
    const { selfStore, bubbleStore } = createStores();
    const told = payloads.flatMap((payload) => toReply(payload, selfStore.userInfo?.id));
    const replies = await inThreads(told);
    const count = () => bubbleStore.addMessageCenterNum(1);
    await Promise.all(replies.map(({ id }) => bubbleStore.countOnce(id, count)));
    for (const reply of await spaceChatDao.insert(replies)) eventConfig.emitSpaceChatEvent(reply);
  },

  async send(clubMsgId: string, receiver: string, content: string): Promise<void> {
    const self = createStores().selfStore.userInfo!.id;
    const place = `${clubMsgId}/${receiver}`;
    const before = unconfirmed.get(place);
    const id = before?.content === content ? before.id : randomId();
    unconfirmed.set(place, { id, content });
    const createTime = TimeUtils.now();
    await sendSpaceMsg(self, receiver, {
      id: clubMsgId,
      club_msg_id: clubMsgId,
      content,
      send_time: createTime,
      user_id: self,
      chatId: id,
    });
    unconfirmed.delete(place);
    const reply = { id, owner: self, sender: self, clubMsgId, content, createTime };
    await spaceChatDao.insert([reply]);
    eventConfig.emitSpaceChatEvent(reply);
  },

  clear: () => spaceChatDao.clear(createStores().selfStore.userInfo!.id),
  getSpaceChatList: (ids: string[]) =>
    spaceChatDao.queryByClubMsgIdList(createStores().selfStore.userInfo!.id, ids),
};
