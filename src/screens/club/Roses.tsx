import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { colors, row, W } from '../../components/theme';

interface Props {
  count: string | number;
  /** The gold that can be read on what lies below. */
  style?: StyleProp<TextStyle>;
}

/** What clubs give away, counted in roses. */
export const Roses = ({ count, style }: Props) => (
  <View style={styles.line}>
    <Picture name="rose" height={16 * W} />
    <Text numberOfLines={1} style={[styles.count, style]}>{`X ${count}`}</Text>
  </View>
);

const styles = StyleSheet.create({
  line: { ...row, columnGap: 4 * W },
  count: { fontSize: 13 * W, fontWeight: '600', color: colors.goldInk },
});
