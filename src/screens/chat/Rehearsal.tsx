import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { createStores } from '../../core/registry';
import { ChatContentType, ChatStatus, ChatType } from '../../models/chat/enums';
import type { ShownChat } from '../../stores/chat/timeMarks';
import { ChatPage } from './ChatPage';
import { ChatFooter } from './footer/ChatFooter';
import { VoiceChain } from './list/VoiceChain';
import type { ChatCallbacks } from './message/ChatCallbacks';
import { MessageContent } from './message/MessageContent';

const nothing = () => {};
const on: ChatCallbacks = { resendMsg: nothing };

/** Ten messages without words, in turn from another member and from the one who is signed in. */
function pretended(): ShownChat[] {
  const { privateChatHistoryStore, selfStore } = createStores();
  const owner = selfStore.userInfo?.id ?? '';
  const target = privateChatHistoryStore.showPrivateChatHistoryList[0]?.target ?? '';
  return Array.from({ length: 10 }, (_, at) => ({
    id: String(at),
    owner,
    target,
    sender: at % 2 ? owner : target,
    type: ChatType.Private,
    contentType: ChatContentType.Text,
    content: { text: '' },
    createTime: 0,
    status: ChatStatus.Success,
    isShowTimestamp: at === 0,
  }));
}

/** The page of a conversation, as it is with its first messages. Drawn unseen, it makes the first real one quick. */
const Rehearsal = observer(() => {
  const [voices] = useState(() => new VoiceChain(() => [], nothing));
  const [chats] = useState(pretended);
  return (
    <ChatPage>
      {chats.map((chat) => (
        <MessageContent key={chat.id} chat={chat} on={on} voices={voices} />
      ))}
      <ChatFooter type="private" sendText={nothing} sendAudioMsg={nothing} />
    </ChatPage>
  );
});

export default Rehearsal;
