import { StyleSheet } from 'react-native';
import { colors, row, type, W } from '../../components/theme';

/** Styles that the sign-in pages share. */
export const fieldStyles = StyleSheet.create({
  row: { ...row, minHeight: 56 * W, borderBottomWidth: 1, borderBottomColor: colors.nightLine },
  input: { flex: 1, height: 48 * W, fontSize: 17 * W },
  next: { marginTop: 32 * W },
  links: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 12 * W },
  link: { paddingVertical: 12 * W, fontSize: type.body, color: colors.nightSoftWords },
});
