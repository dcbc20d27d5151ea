import { StyleSheet } from 'react-native';
import { colors, touch, type, W } from '../../components/theme';

export const dialogStyles = StyleSheet.create({
  input: {
    minWidth: 0,
    height: touch,
    paddingHorizontal: 10 * W,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: 4 * W,
    fontSize: type.body,
  },
});
