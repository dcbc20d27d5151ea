import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { colors, H, row, Style, type, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';
import type { ChatStore } from '../../../stores/chat/ChatStore';

/** The button that scrolls up to the first unread message. */
export const UnreadClimbButton = observer(({ chatStore, top }: { chatStore: ChatStore; top: number }) => {
  if (!chatStore.isShowClimb) return null;
  return (
    <Tap onPress={() => chatStore.climb().catch(() => {})} style={[styles.pill, { top: 15 * H + top }]}>
      <Picture name="chatUnReadClimb" size={24 * W} />
      <Text numberOfLines={1} style={styles.text}>
        {`${chatStore.unReadNum} ${translate('chatUnreadClimbTip')}`}
      </Text>
    </Tap>
  );
});

const styles = StyleSheet.create({
  pill: {
    ...row,
    position: 'absolute',
    right: Style.Constants.scrollBar,
    height: 30 * W,
    paddingLeft: 6 * W,
    paddingRight: 10 * W,
    borderTopLeftRadius: 100,
    borderBottomLeftRadius: 100,
    backgroundColor: colors.page,
    boxShadow: '0 1px 8px rgba(0,0,0,0.18)',
  },
  text: { marginLeft: 6 * W, fontSize: type.fine, color: colors.words },
});
