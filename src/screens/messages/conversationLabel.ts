import { newMessages } from '../../services/chat/display/newMessages';
import { type Conversation, unsentLabel } from './UnsentMark';

/** Returns the label of a conversation's row for screen readers: the name first, then what is new. */
export const conversationLabel = (
  name: string,
  item: Conversation & { unReadNum: number },
  summary: string,
): string =>
  [name, item.unReadNum > 0 && newMessages(item.unReadNum), unsentLabel(item), summary]
    .filter(Boolean)
    .join(', ');
