import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { CountBadge } from '../../components/Badge';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, row, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';

export const entryHeight = 66;

/** The row that opens the friend requests, with their number. */
export const FriendRequestEntry = observer(() => {
  const count = createStores().bubbleStore.mainBubble?.chat.friendRequestNum ?? 0;
  return (
    <Tap onPress={() => ui.open('FriendRequestListScreen')} style={styles.row}>
      <Text style={styles.text}>{translate('friendRequests')}</Text>
      <CountBadge count={count} most={Number.POSITIVE_INFINITY} />
      <Picture name="gold_right_arrow" size={14 * W} />
    </Tap>
  );
});

const styles = StyleSheet.create({
  row: { ...row, height: entryHeight, gap: 8, paddingHorizontal: 16 * W },
  text: { flex: 1, fontSize: 16 * W, fontWeight: '600', color: colors.words },
});
