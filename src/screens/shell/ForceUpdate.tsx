import { StyleSheet, Text, View } from 'react-native';
import { colors, W } from '../../components/theme';

/** Stands while the start-up gate decides who may go on, and where to. */
export default function ForceUpdate() {
  return (
    <View role="status" aria-label="Corvida" style={styles.page}>
      <Text style={styles.name}>Corvida</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.night },
  name: { fontSize: 40 * W, fontWeight: '800', letterSpacing: 1, color: colors.goldLight },
});
