import { StyleSheet } from 'react-native';
import { colors, row, type, W } from '../../../components/theme';

/** The styles of the dark cards above a club's messages, for the daily task and the game. */
export const cardStyles = StyleSheet.create({
  box: {
    ...row,
    minHeight: 56 * W,
    columnGap: 12 * W,
    paddingHorizontal: 14 * W,
    paddingVertical: 10 * W,
    borderRadius: 10 * W,
    backgroundColor: colors.nightCard,
    boxShadow: '0 4px 12px rgba(0,0,0,0.16)',
  },
  column: { flex: 1, rowGap: 3 * W },
  heading: { fontSize: type.fine, lineHeight: 16 * W, color: colors.gold },
  quiet: { color: colors.nightSoftWords },
  body: { fontSize: 14 * W, lineHeight: 19 * W, color: colors.nightWords },
});
