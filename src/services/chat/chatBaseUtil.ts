import type { Chat } from '../../models/chat/Chat';
import { isDeleteWorldChat } from '../../models/chat/timeMarks';
import { windowSize } from '../../platform/window';
import { isMe } from '../user/isMe';
import { buildBaseChatActionList, buildTranslateActionList } from './display/chatActions';
import { lastChatClub, lastChatPrivate, lastChatWorld } from './display/lastChat';
import { handlePacketBrief, handlePreReceivePacketError } from './display/packetState';
import { getChatStore } from './getChatStore';

/** Where the bubble of actions goes: next to the pressed message. */
interface BubblePlace {
  /** Whether the bubble of actions is above the pressed message, not below it. */
  isTop: boolean;
  positionStyle: { position: 'absolute'; top: number; left?: number; right?: number };
}

/** The distance from the top of a bubble of actions to the top of the message below the bubble. */
const bubbleHeight = 46;
const edge = 10;

/** The message before the one at `index`, without deleted ones. The list begins with the newest. */
function getRealPrevWorldChat<Shown extends Chat>(list: Shown[], index: number): Shown | undefined {
  if (!list[index] || isDeleteWorldChat(list[index])) return undefined;
  let older = index + 1;
  while (isDeleteWorldChat(list[older])) older += 1;
  return list[older];
}

/** Places the bubble of actions beside a message whose box is given in window coordinates. */
function calcChatActionWrap(
  senderId: string,
  width: number,
  height: number,
  pageX: number,
  pageY: number,
): BubblePlace {
  const above = pageY - bubbleHeight;
  const isTop = above > edge;
  const isOwn = isMe(senderId);
  const side = isOwn ? { right: windowSize().width - pageX - width } : { left: pageX };
  const top = isTop ? above : pageY + height + edge;
  return { isTop, positionStyle: { position: 'absolute', top, ...side } };
}

/** Texts and small decisions that every chat screen shares. */
export const chatBaseUtil = {
  lastChatPrivate,
  lastChatClub,
  lastChatWorld,
  getChatStore,
  handlePreReceivePacketError,
  handlePacketBrief,
  getRealPrevWorldChat,
  calcChatActionWrap,
  buildBaseChatActionList,
  buildTranslateActionList,
};
