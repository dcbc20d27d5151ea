import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { circle, row, type, W } from '../../components/theme';
import { onlineText } from '../../utils/time/onlineText';

/** Tells whether the member is online, or when that was last. Hidden after a day. */
export const OnlineStateTag = observer(({ card }: { card: Parameters<typeof onlineText>[0] }) => {
  const isHidden = card.flag_invisible === -1;
  const text = onlineText(card);
  if (!text) return null;
  return (
    <View style={styles.pill}>
      <View style={[styles.dot, isHidden && styles.greyDot]} />
      <Text style={[styles.text, isHidden && styles.greyText]}>{text}</Text>
    </View>
  );
});

const styles = StyleSheet.create({
  pill: {
    ...row,
    height: 22 * W,
    paddingHorizontal: 9 * W,
    borderRadius: 11 * W,
    gap: 5 * W,
    backgroundColor: 'rgba(255,255,255,0.9)',
  },
  dot: { ...circle(6 * W), backgroundColor: '#1CAE49' },
  greyDot: { backgroundColor: '#A1A1A1' },
  text: { fontSize: type.tiny, fontWeight: '600', color: '#1CAE49' },
  greyText: { color: '#4A4A4A' },
});
