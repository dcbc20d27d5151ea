import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { colors, type, W } from '../../components/theme';

/** How many rewards wait, once there are at least `from`. */
export const Count = ({ num, from, style }: { num: number; from: number; style?: StyleProp<TextStyle> }) =>
  num >= from ? <Text style={[styles.count, style]}>{num > 99 ? '...' : num}</Text> : null;

const styles = StyleSheet.create({
  count: {
    minWidth: 18 * W,
    height: 18 * W,
    paddingHorizontal: 4 * W,
    borderRadius: 9 * W,
    overflow: 'hidden',
    fontSize: type.tiny,
    lineHeight: 18 * W,
    textAlign: 'center',
    color: colors.nightWords,
    backgroundColor: colors.danger,
  },
});
