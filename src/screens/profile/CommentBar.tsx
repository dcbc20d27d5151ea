import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { textField } from '../../platform/textField';

interface Props {
  placeholder: string;
  sendText: (text: string) => void;
  /** The main tabs lie over the foot of the page, but for the time of the keyboard. */
  aboveTabs: boolean;
}

/** Where a comment is written, at the foot of the page. */
export const CommentBar = observer(({ placeholder, sendText, aboveTabs }: Props) => {
  const { appStore } = createStores();
  const { bottom } = useSafeAreaInsets();
  const [text, setText] = useState('');

  useEffect(() => {
    appStore.setWorldWallCommentFooterShow(true);
    return () => appStore.setWorldWallCommentFooterShow(false);
  }, [appStore]);

  const send = () => sendText(text);
  const room = appStore.isKeyboardShow ? 0 : bottom + (aboveTabs ? 50 * W : 0);
  return (
    <View style={[styles.bar, { marginBottom: room }]}>
      <TextInput
        autoFocus
        multiline
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={colors.grey}
        maxLength={500}
        value={text}
        onChangeText={setText}
        returnKeyType="send"
        {...textField.returnSends(send)}
        style={styles.field}
      />
      <Tap label={translate('send')} onPress={send} {...textField.keepsKeyboard}>
        <Picture name="icon_chat_send_gold" size={30 * W} />
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 10 * W,
    paddingVertical: 7,
    paddingHorizontal: 12 * W,
    backgroundColor: colors.white,
  },
  field: {
    flex: 1,
    height: 36,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 4,
    fontSize: 15,
    color: colors.ink,
    backgroundColor: colors.paper,
    outlineStyle: 'none' as 'solid', // the cursor says enough
  },
});
