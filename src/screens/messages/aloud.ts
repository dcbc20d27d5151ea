import { newMessages } from '../../services/chat/display/newMessages';
import { type Conversation, failureOf } from './UnsentMark';

/** How a conversation's row is read out. The name first, then what waits: a screen reader is quickest that way. */
export const aloud = (name: string, item: Conversation & { unReadNum: number }, summary: string): string =>
  [name, item.unReadNum > 0 && newMessages(item.unReadNum), failureOf(item), summary]
    .filter(Boolean)
    .join(', ');
