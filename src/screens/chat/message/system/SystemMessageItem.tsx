import { observer } from 'mobx-react-lite';
import { useUser } from '../../../../components/user/useUser';
import { type ChatContentType, ChatType } from '../../../../models/chat/enums';
import { clubLines } from '../../../../services/chat/display/notices/clubLines';
import { lineOf } from '../../../../services/chat/display/notices/line';
import type { ItemProps } from '../item';
import { clubCards } from './clubCards';
import type { Cards } from './item';
import { orderCards } from './orderCards';
import { privateCards } from './privateCards';
import { privateLines } from './privateLines';
import { SystemLine } from './SystemLine';
import { worldCards } from './worldCards';
import { worldLines } from './worldLines';

const lines = { ...privateLines, ...clubLines, ...worldLines };
const cards: Cards = { ...privateCards, ...orderCards, ...clubCards, ...worldCards };

/** What the service tells in a conversation. Kinds without a sentence or a card show nothing. */
export const SystemMessageItem = observer((props: ItemProps<ChatContentType.System>) => {
  const { chatMsg, on } = props;
  const peer = useUser({ id: chatMsg.type === ChatType.Private ? chatMsg.target : '' });
  if (!chatMsg.content) return null;
  const { type, data } = chatMsg.content;
  const Card = cards[type];
  if (Card) return data ? <Card {...props} data={data} /> : null;
  const line = lineOf(lines, { notice: chatMsg.content, owner: chatMsg.owner, on, peer });
  return line ? <SystemLine {...props} line={line} /> : null;
});
