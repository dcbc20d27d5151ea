import { vi } from 'vitest';
import { buildSettings } from '../../../core/buildSettings';
import { session } from '../../../core/session';
import { speak } from '../../../i18n/testing';
import type { Chat } from '../Chat';
import { ChatSystemMsgType } from '../ChatSystemMsgType';
import { ChatContentType } from '../enums';

/** A mock of the store with the signed-in member. Some received messages call its methods. */
export const selfStore = {
  userInfo: { id: '7' },
  getUserBase: () => ({ id: '7', avatar: 'http://me', nickname: 'Me', vip: 3 }),
  localMergeFriendList: vi.fn(async () => {}),
  fetchFriendList: vi.fn(async () => {}),
  operateClubSecretary: vi.fn(async () => {}),
  refresh: vi.fn(async () => {}),
};
export const userStore = { setUserBySocket: vi.fn() };
const clubMemberListStore = { updateClubMemberStatus: vi.fn() };
Object.assign(session, { selfStore, userStore, clubMemberListStore });
speak('en');
buildSettings.mediaHosts = 'a b c g i me o p t v';

/** Describes messages by sender, conversation and kind: "8 in 9: Text". */
export const brief = (result: Chat | Chat[] | undefined): string =>
  [result ?? 'nothing']
    .flat()
    .map((chat) => {
      if (typeof chat === 'string') return chat;
      const kind =
        chat.contentType === ChatContentType.System
          ? ChatSystemMsgType[chat.content.type]
          : ChatContentType[chat.contentType];
      return `${chat.sender} in ${chat.target}: ${kind}`;
    })
    .join(', ');

/** Returns a payload as it arrives after it was sent as JSON. */
export const sent = <T>(payload: T): T => JSON.parse(JSON.stringify(payload));
