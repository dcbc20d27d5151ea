import { createStores } from '../../core/registry';
import { type Chat, ChatStatus, ChatType } from '../../models/chat';
import { chatBuilder } from '../../models/chat/chatBuilder';
import { chatBaseService } from '../../services/chat/chatBaseService';

/** True while a member is signed in, who can receive the messages. */
const canReceive = () => {
  const { selfStore, appStore } = createStores();
  return selfStore.userInfo !== undefined && selfStore.userInfo !== null && appStore.rootRoute === 'App';
};

const texts = (count: number, target: string, type: ChatType, sender: string): Chat[] =>
  Array.from({ length: count || 1 }, () =>
    chatBuilder.buildText(target, type, sender, { text: 'Test' }, undefined, ChatStatus.Success),
  );

/** Creates `count` messages from each friend, and handles them like messages from the socket. */
export async function mockPrivateChat(count: number): Promise<Chat[]> {
  if (!canReceive()) return [];
  const { selfStore, privateChatStore } = createStores();
  const friends = selfStore.friendList?.list.flatMap(({ items }) => items) ?? [];
  const chats = friends.flatMap(({ user_id }) => texts(count, user_id, ChatType.Private, user_id));
  return chatBaseService.onReceive(privateChatStore, chats);
}

/** Creates `count` messages in each club, sent by its owner. */
export async function mockClubChat(count: number): Promise<Chat[]> {
  if (!canReceive()) return [];
  const { selfStore, clubChatStore } = createStores();
  const clubs = [...selfStore.createClubList, ...selfStore.joinClubList];
  const chats = clubs.flatMap(({ id, owner }) => (owner ? texts(count, id, ChatType.Club, owner.id) : []));
  return chatBaseService.onReceive(clubChatStore, chats);
}
