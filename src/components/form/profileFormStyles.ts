import { StyleSheet } from 'react-native';
import { colors, H, lineBelow, row, type, W } from '../theme';

/** What the forms of the profile and the sheets they open have in common. */
export const profileFormStyles = StyleSheet.create({
  sheet: { minWidth: 300, minHeight: 260, overflow: 'hidden', backgroundColor: colors.page },
  sheetHeader: { ...lineBelow, height: 45, flexDirection: 'row', justifyContent: 'space-between' },
  sheetButton: { height: 45, justifyContent: 'center', paddingHorizontal: 16 * W },
  sheetButtonText: { fontSize: 18, fontWeight: '700', color: colors.words },
  sheetTitle: { flexShrink: 1, alignSelf: 'center', fontSize: 16 * W, color: colors.softWords },
  wheel: { alignSelf: 'center', width: 240 * W, marginVertical: 8 },

  row: { ...row, minHeight: Math.max(53 * H, 44), borderBottomWidth: 0.5, borderBottomColor: '#4D4D4D' },
  label: { width: 105 * W, paddingRight: 8 * W, fontSize: 16 * W, color: '#999999' },
  value: { fontSize: 16 * W, color: colors.nightWords },
  unfilled: { fontSize: type.body, color: '#BCA259' },
});
