import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { spaceChatDao } from '../../db/spaceChatDao';
import type { SpaceChat } from '../../models/chat';
import { randomId } from '../../platform/digest';
import { parsed } from '../socket/parsed';
import { sendSpaceMsg } from '../socket/socketEmit';

interface WireReply {
  datetime: number;
  data: { from: string; to: string; msg: { chatId?: string; club_msg_id: string; content: string } };
}

/** A reply that can't be read, or that is meant for somebody else, is left out. */
function toReply(payload: unknown, self: string | undefined): SpaceChat[] {
  try {
    const { datetime, data } = parsed(payload) as WireReply;
    const { chatId, club_msg_id, content } = parsed(data.msg) as WireReply['data']['msg'];
    if (!chatId || String(data.to) !== self) return [];
    const reply = { id: chatId, owner: String(data.to), sender: String(data.from), content };
    return [{ ...reply, clubMsgId: String(club_msg_id), createTime: datetime }];
  } catch {
    return [];
  }
}

/** Replies in the thread of a club message. */
export const spaceChatService = {
  async onReceive(payloads: unknown[]): Promise<void> {
    const { selfStore, bubbleStore } = createStores();
    const replies = payloads.flatMap((payload) => toReply(payload, selfStore.userInfo?.id));
    const stored = await spaceChatDao.insert(replies);
    bubbleStore.addMessageCenterNum(stored.length);
    for (const reply of stored) eventConfig.emitSpaceChatEvent(reply);
  },

  async send(clubMsgId: string, receiver: string, content: string): Promise<void> {
    const self = createStores().selfStore.userInfo!.id;
    const id = randomId();
    await sendSpaceMsg(self, receiver, { chatId: id, club_msg_id: clubMsgId, content });
    const reply = { id, owner: self, sender: self, clubMsgId, content, createTime: Date.now() };
    await spaceChatDao.insert([reply]);
    eventConfig.emitSpaceChatEvent(reply);
  },

  clear: () => spaceChatDao.clear(createStores().selfStore.userInfo!.id),
  getSpaceChatList: (ids: string[]) =>
    spaceChatDao.queryByClubMsgIdList(createStores().selfStore.userInfo!.id, ids),
};
