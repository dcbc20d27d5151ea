import { StyleSheet, Text, View } from 'react-native';
import { colors, type, W } from '../../../components/theme';

/** Applications that nobody has looked at. Nothing at all when there are none. */
export const CountBadge = ({ count, most = 99 }: { count: number; most?: number }) =>
  count > 0 ? (
    <View style={styles.badge}>
      <Text style={styles.text}>{count > most ? `${most}+` : count}</Text>
    </View>
  ) : null;

const styles = StyleSheet.create({
  badge: {
    minWidth: 18 * W,
    height: 18 * W,
    paddingHorizontal: 5 * W,
    borderRadius: 9 * W,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.gold,
  },
  text: { fontSize: type.tiny, fontWeight: '700', color: colors.onGold },
});
