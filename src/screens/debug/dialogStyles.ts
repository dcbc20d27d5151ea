import { StyleSheet } from 'react-native';
import { colors, Style, touch, type, W } from '../../components/theme';

export const dialogStyles = StyleSheet.create({
  card: {
    width: 0.85 * Style.Constants.windowWidth,
    padding: 20 * W,
    gap: 12 * W,
    borderRadius: 10 * W,
    backgroundColor: colors.page,
  },
  title: { fontSize: type.title, fontWeight: '600', textAlign: 'center', color: colors.words },
  input: {
    minWidth: 0,
    height: touch,
    paddingHorizontal: 10 * W,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: 4 * W,
    fontSize: type.body,
  },
  buttons: { flexDirection: 'row', gap: 12 * W },
  button: { flex: 1 },
});
