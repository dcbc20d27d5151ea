import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { useUser } from '../../../components/user/useUser';
import { chatBaseUtil } from '../../../services/chat/chatBaseUtil';
import { ChatBubble } from './ChatBubble';
import { ChatItemFrame } from './ChatItemFrame';
import { Holdable } from './Holdable';
import type { ItemProps } from './item';
import { bubbleText } from './styles';

/**
 * The fallback for messages without a component of their own: the summary that the list of conversations
 * shows.
 */
export const Summary = observer(({ chatMsg, position, on }: ItemProps) => {
  const peer = useUser({ id: chatMsg.target });
  const text = chatBaseUtil.lastChatPrivate(chatMsg, peer);
  if (!text) return null;
  return (
    <ChatItemFrame position={position} chatMsg={chatMsg} on={on}>
      <Holdable onHold={(node) => on.longPressChatMgs?.(chatMsg, node)}>
        <ChatBubble position={position}>
          <Text style={[bubbleText.text, bubbleText[position], styles.summary]}>{text}</Text>
        </ChatBubble>
      </Holdable>
    </ChatItemFrame>
  );
});

const styles = StyleSheet.create({ summary: { fontStyle: 'italic' } });
