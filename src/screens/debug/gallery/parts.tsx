import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors, lineBelow, row, type, W } from '../../../components/theme';

/** One state of a component, with its name above it. */
export const Sample = ({ name, dark, children }: { name: string; dark?: boolean; children: ReactNode }) => (
  <View style={[styles.sample, dark && styles.dark]}>
    <Text style={[styles.name, dark && styles.nameDark]}>{name}</Text>
    {children}
  </View>
);

export const Row = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  sample: { ...lineBelow, padding: 16 * W, backgroundColor: colors.page },
  dark: { backgroundColor: colors.night, borderBottomColor: colors.nightLine },
  name: { marginBottom: 10 * W, fontSize: type.tiny, color: colors.softWords },
  nameDark: { color: colors.nightSoftWords },
  row: { ...row, flexWrap: 'wrap', gap: 16 * W },
});
