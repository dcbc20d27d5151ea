import { beforeAll, expect, test } from 'vitest';
import { TranslateStatus } from '../../core/enums';
import { createStores } from '../../core/registry';
import { speak } from '../../i18n/testing';
import type { Chat } from '../../models/chat/Chat';
import { ChatStatus, ChatContentType as Kind } from '../../models/chat/enums';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { messageActions } from './messageActions';

const me = '7';

beforeAll(() => {
  speak('en');
  Object.assign(createStores(), { selfStore: { userInfo: { id: me } } });
});

const own = (contentType: Kind, status = ChatStatus.Success, content: object = {}) =>
  ({ owner: me, sender: me, contentType, status, content }) as Chat;
const others = (contentType: Kind, content: object = {}) =>
  ({ owner: me, sender: '8', contentType, status: ChatStatus.Success, content }) as Chat;

test.each<[string, Chat, string]>([
  ['an own text', own(Kind.Text), 'Copy Delete Recall'],
  ['an own text that is being sent', own(Kind.Text, ChatStatus.Loading), 'Copy Delete'],
  ["another's text", others(Kind.Text), 'Copy Translate Delete'],
  ['a translated text', others(Kind.Text, { translateStatus: TranslateStatus.Success }), 'Copy Hide Delete'],
  ['an own picture', own(Kind.Image), 'Delete Recall'],
  ['a picture for a personal task', own(Kind.Image, ChatStatus.Success, { personalTaskSubmit: {} }), ''],
  ['an own gift', own(Kind.Gift), 'Delete'],
  ['a red packet', others(Kind.Packet), ''],
  ['a notice', others(Kind.System), 'Delete'],
])('the bubble beside %s offers the right actions', (_, chat, names) => {
  const actions = messageActions({} as ChatStore, chat);
  expect(actions.map(({ operationName }) => operationName).join(' ')).toBe(names);
});
