import { StyleSheet } from 'react-native';
import { colors, Style, W } from '../../../components/theme';

export const bubbleText = StyleSheet.create({
  text: {
    maxWidth: 0.65 * Style.Constants.windowWidth,
    paddingHorizontal: 14 * W,
    paddingVertical: 12 * W,
    fontSize: 15 * W,
  },
  left: { color: colors.words },
  right: { color: colors.nightWords },
});
