import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { colors, row, type, W } from '../../components/theme';
import { whenKnown } from '../../components/whenKnown';
import { thousands } from '../../i18n/thousands';

/** An amount of diamonds, for light backgrounds. */
export const Diamonds = ({
  num,
  plus,
  size = type.body,
}: {
  num?: number;
  plus?: boolean;
  size?: number;
}) => (
  <View style={styles.line}>
    <Text style={[styles.num, { fontSize: size }]}>
      {whenKnown(num, (sum) => (plus ? '+' : '') + thousands(sum))}
    </Text>
    <Picture name="diamond" size={size} />
  </View>
);

const styles = StyleSheet.create({
  line: { ...row, gap: 4 * W },
  num: { fontWeight: '600', color: colors.goldInk },
});
