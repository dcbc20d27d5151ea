import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { colors, Style, type, W } from '../../../components/theme';
import { useUser } from '../../../components/user/useUser';
import { isolated } from '../../../i18n/isolated';
import { translate } from '../../../i18n/translate';
import type { ChatContentType } from '../../../models/chat/enums';
import type { ItemProps } from '../message/item';

/** The notice that replaces a recalled message. */
export const RecallNotice = observer(({ chatMsg, position }: ItemProps<ChatContentType.Recall>) => {
  const sender = useUser({ id: chatMsg.sender });
  const other = sender ? `"${isolated(sender.nickname)}" ` : '';
  const who = position === 'right' ? translate('you') : other;
  return (
    <View style={styles.box}>
      <Text style={styles.text}>{(who + translate('recallHint')).trim()}</Text>
    </View>
  );
});

const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    maxWidth: 0.672 * Style.Constants.windowWidth,
    paddingHorizontal: 9 * W,
    paddingVertical: 4 * W,
    borderRadius: 4 * W,
    backgroundColor: colors.card,
  },
  text: { fontSize: type.small, lineHeight: 20 * W, textAlign: 'center', color: colors.quiet },
});
