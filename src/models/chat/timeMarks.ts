import { ownId } from '../../core/session';
import { TimeUtils } from '../../utils/time/TimeUtils';
import type { Chat } from './Chat';
import { ChatContentType, ChatType, SocketStatus } from './enums';

/** A message on the screen. The first one of a time group shows the time above it. */
export type ShownChat = Chat & { isShowTimestamp?: boolean };

/** Whether a message is gone from the world channel. Red packets and the member's own messages stay. */
export function isDeleteWorldChat(chat: Chat | undefined): boolean {
  return (
    chat?.type === ChatType.World &&
    chat.socketStatus === SocketStatus.Delete &&
    chat.contentType !== ChatContentType.Packet &&
    chat.sender !== ownId()
  );
}

/** Marks the messages that begin a time group, and remembers when the newest group began. */
export class TimeMarks {
  private groupStart: number | undefined;

  forget(): void {
    this.groupStart = undefined;
  }

  private begins(chat: Chat): boolean {
    if (isDeleteWorldChat(chat)) return false;
    const { groupStart } = this;
    if (groupStart !== undefined && TimeUtils.checkTimespanWithinAppointMin(chat.createTime, groupStart))
      return false;
    this.groupStart = chat.createTime;
    return true;
  }

  /** Marks a new message if it begins a time group. */
  mark(chat: Chat): ShownChat {
    return this.begins(chat) ? { ...chat, isShowTimestamp: true } : chat;
  }

  /** Marks a page of messages, oldest first. The first message always shows its time. */
  markPage(list: Chat[]): ShownChat[] {
    if (list.some((chat) => !isDeleteWorldChat(chat))) this.forget();
    return list.map((chat) => this.mark(chat));
  }

  /** Removes a message. If it showed the time of its group, the group's next message now does. */
  handOver(list: ShownChat[], index: number): ShownChat[] {
    const rest = list.filter((_, i) => i !== index);
    if (!list[index].isShowTimestamp) return rest;
    if (index < rest.length) return rest.with(index, { ...rest[index], isShowTimestamp: true });
    this.continueAfter(rest);
    return rest;
  }

  /** Has new messages continue the last time group of a conversation's messages. */
  continueAfter(list: ShownChat[]): void {
    this.groupStart = list.findLast((chat) => chat.isShowTimestamp)?.createTime ?? this.groupStart;
  }
}
