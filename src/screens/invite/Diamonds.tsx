import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { colors, type, W } from '../../components/theme';

/** A sum on white paper. Before it is known, only the diamond is there. */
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
      {plus && '+'}
      {num}
    </Text>
    <Picture name="diamond" size={size} />
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 * W },
  num: { fontWeight: '600', color: colors.goldInk },
});
