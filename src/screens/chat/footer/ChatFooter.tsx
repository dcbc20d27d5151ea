import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { colors, type, W } from '../../../components/theme';
import type { FileType } from '../../../core/enums';
import { translate } from '../../../i18n/translate';

export interface ChatFooterProps {
  type: 'private' | 'club' | 'party' | 'world';
  sendText: (text: string, atUserIds?: string[]) => void;
  sendAudioMsg: (path: string, seconds: number) => void;
  sendPicture?: (path: string, fileType: FileType, fileId?: string) => void;
  /** Film, poster and length in milliseconds. */
  sendVideo?: (video: [path: string, poster: string, duration: number]) => void;
  selectGift?: () => void;
  sendWebRtc?: () => void;
}

/** Where members write. It keeps the text to itself: typing draws nothing else. */
export function ChatFooter({ sendText }: ChatFooterProps) {
  const [text, setText] = useState('');
  const send = () => {
    if (!text) return;
    sendText(text);
    setText('');
  };
  return (
    <View style={styles.bar}>
      <TextInput
        aria-label={translate('chat')}
        value={text}
        onChangeText={setText}
        onSubmitEditing={send}
        submitBehavior="submit"
        returnKeyType="send"
        style={styles.field}
      />
      <Tap label={translate('send')} onPress={send}>
        <Picture name="icon_chat_send_gold" size={30 * W} />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 10,
    paddingHorizontal: 10,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.hairline,
    backgroundColor: colors.white,
  },
  field: {
    flex: 1,
    height: 36,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: '#DADADA',
    borderRadius: 5,
    fontSize: type.body,
    color: colors.ink,
  },
});
