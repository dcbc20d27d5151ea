/** Finds the drawings of all kinds of messages. A new kind is a new file in `items/`; notices are in `system/`. */
import type { ComponentType } from 'react';
import type { Chat } from '../../../models/chat/Chat';
import { ChatContentType } from '../../../models/chat/enums';
import type { ItemProps, MessageItem } from './item';
import { SystemMessageItem } from './system/SystemMessageItem';

interface Found<Item> {
  keys(): string[];
  (key: string): { default: Item };
}
declare const require: { context(folder: string, deep: boolean, names: RegExp): Found<never> };

const found: Found<MessageItem> = require.context('../items', false, /\.tsx$/);
const items = new Map(
  found
    .keys()
    .map((key) => found(key).default)
    .map(({ kind, Item }) => [kind, Item]),
);
items.set(ChatContentType.System, SystemMessageItem as unknown as ComponentType<ItemProps>);

/** Nothing for a kind that has no drawing of its own. */
export const itemFor = (chat: Chat): ComponentType<ItemProps> | undefined => items.get(chat.contentType);
