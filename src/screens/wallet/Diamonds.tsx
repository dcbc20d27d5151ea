import { useContext } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AtNight } from '../../components/NightCard';
import { Picture } from '../../components/Picture';
import { colors, row, type, W } from '../../components/theme';
import { whenKnown } from '../../components/whenKnown';

/** A number of diamonds after a label. */
export const Diamonds = ({ before = '', count }: { before?: string; count?: number | string }) => (
  <View style={styles.row}>
    <Text style={[styles.text, useContext(AtNight) && styles.night]}>
      {before}
      {whenKnown(count)}
    </Text>
    <Picture name="icon_diamonds" size={12 * W} />
  </View>
);

const styles = StyleSheet.create({
  row: { ...row, gap: 4 * W },
  text: { fontSize: type.small, color: colors.softWords },
  night: { color: colors.goldLight },
});
