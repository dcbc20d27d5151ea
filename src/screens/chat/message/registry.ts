/** Finds the drawings of all kinds of messages. A new kind is a new file in `items/` or `notices/`. */
import type { ComponentType } from 'react';
import type { Chat } from '../../../models/chat/Chat';
import { ChatContentType } from '../../../models/chat/enums';
import type { ItemProps, MessageItem, NoticeItem } from './item';

interface Found<Item> {
  keys(): string[];
  (key: string): { default: Item };
}
declare const require: { context(folder: string, deep: boolean, names: RegExp): Found<never> };

const all = <Item>(found: Found<Item>) => found.keys().map((key) => found(key).default);

const items = new Map(
  all<MessageItem>(require.context('../items', false, /\.tsx$/)).map(({ kind, Item }) => [kind, Item]),
);
const notices = new Map(
  all<NoticeItem>(require.context('../notices', false, /\.tsx$/)).flatMap(({ kinds, Item }) =>
    kinds.map((kind) => [kind, Item as unknown as ComponentType<ItemProps>]),
  ),
);

/** Nothing for a kind that has no drawing of its own. */
export const itemFor = (chat: Chat): ComponentType<ItemProps> | undefined =>
  chat.contentType === ChatContentType.System ? notices.get(chat.content?.type) : items.get(chat.contentType);
