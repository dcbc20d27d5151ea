import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { useUser } from '../../../components/user/useUser';
import { chatBaseUtil } from '../../../services/chat/chatBaseUtil';
import { ChatBubble } from './ChatBubble';
import { ChatItemFrame } from './ChatItemFrame';
import { Holdable } from './Holdable';
import type { ItemProps } from './item';
import { bubbleText } from './styles';

/** A message that has no drawing of its own, in the one line by which lists tell of it. */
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
