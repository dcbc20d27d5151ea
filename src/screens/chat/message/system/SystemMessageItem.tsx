import { observer } from 'mobx-react-lite';
import { useUser } from '../../../../components/user/useUser';
import { type ChatContentType, ChatType } from '../../../../models/chat/enums';
import type { ItemProps } from '../item';
import { clubCards } from './clubCards';
import type { Cards } from './item';
import { orderCards } from './orderCards';
import { privateCards } from './privateCards';
import { SystemLine } from './SystemLine';
import { sentenceOf } from './sentences';
import { worldCards } from './worldCards';

const cards: Cards = { ...privateCards, ...orderCards, ...clubCards, ...worldCards };

/** A system message in a conversation. Types without a sentence or a card render nothing. */
export const SystemMessageItem = observer((props: ItemProps<ChatContentType.System>) => {
  const { chatMsg, on } = props;
  const peer = useUser({ id: chatMsg.type === ChatType.Private ? chatMsg.target : '' });
  if (!chatMsg.content) return null;
  const { type, data } = chatMsg.content;
  const Card = cards[type];
  if (Card) return data ? <Card {...props} data={data} /> : null;
  const line = sentenceOf({ notice: chatMsg.content, owner: chatMsg.owner, on, peer });
  return line ? <SystemLine {...props} line={line} /> : null;
});
