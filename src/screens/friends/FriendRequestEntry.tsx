import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';

export const entryHeight = 66;

/** The way to those who would like to be friends, and how many they are. */
export const FriendRequestEntry = observer(() => {
  const count = createStores().bubbleStore.mainBubble?.chat.friendRequestNum ?? 0;
  return (
    <Tap onPress={() => ui.open('FriendRequestListScreen')} style={styles.row}>
      <Text style={styles.text}>{translate('friendRequests')}</Text>
      {count > 0 && (
        <View style={styles.pill}>
          <Text style={styles.count}>{count}</Text>
        </View>
      )}
      <Picture name="gold_right_arrow" size={14 * W} />
    </Tap>
  );
});

const styles = StyleSheet.create({
  row: { height: entryHeight, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 * W },
  text: { flex: 1, fontSize: 16 * W, fontWeight: '600', color: colors.words },
  pill: {
    minWidth: 20,
    height: 20,
    marginRight: 8,
    paddingHorizontal: 6,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.danger,
  },
  count: { fontSize: type.tiny, fontWeight: '600', color: colors.nightWords },
});
