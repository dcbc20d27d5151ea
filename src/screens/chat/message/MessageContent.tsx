import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { colors, type, W } from '../../../components/theme';
import { isDeleteWorldChat, type ShownChat } from '../../../models/chat/timeMarks';
import { isMe } from '../../../services/user/isMe';
import { chatTimeShowPipe } from '../../../utils/time/calendar';
import type { VoiceChain } from '../list/VoiceChain';
import type { ChatCallbacks } from './ChatCallbacks';
import { itemFor } from './registry';
import { Summary } from './Summary';

interface Props {
  chat: ShownChat;
  on: ChatCallbacks;
  voices: VoiceChain;
}

/**
 * One row of a conversation: the message, rendered by its content type. Above the first message of a group
 * stands the time.
 */
export const MessageContent = observer(({ chat, on, voices }: Props) => {
  if (isDeleteWorldChat(chat)) return null;
  const Item = itemFor(chat) ?? Summary;
  const isOwn = isMe(chat.sender);
  return (
    <View role="listitem" style={styles.row}>
      {chat.isShowTimestamp && <Text style={styles.time}>{chatTimeShowPipe(chat.createTime)}</Text>}
      <Item
        chatMsg={chat}
        position={isOwn ? 'right' : 'left'}
        on={on}
        isPlaying={voices.isPlaying(chat.id)}
        voices={voices}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { paddingVertical: 10 * W, paddingHorizontal: 16 * W },
  time: { marginBottom: 20 * W, fontSize: type.small, textAlign: 'center', color: colors.quiet },
});
