import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { Tap } from '../Tap';
import { colors, row, touch, type, W } from '../theme';

interface Props {
  text: string;
  chosen: boolean;
  onPress: () => void;
  /** `checkbox` where several chips can be chosen. */
  role?: 'radio' | 'checkbox';
  dark?: boolean;
  disabled?: boolean;
  /** Pictures before and after the text. */
  before?: ReactNode;
  after?: ReactNode;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

/** One of a few options to choose from, each in an outline of its own. */
export const Chip = ({ text, chosen, role = 'radio', dark, before, after, size, style, ...press }: Props) => (
  <Tap
    {...press}
    role={role}
    aria-checked={chosen}
    label={text}
    style={[styles.chip, chosen && styles.chosen, press.disabled && styles.disabled, style]}
  >
    {before}
    <Text
      numberOfLines={1}
      style={[styles.text, dark && styles.dark, chosen && styles.onGold, !!size && { fontSize: size }]}
    >
      {text}
    </Text>
    {after}
  </Tap>
);

const styles = StyleSheet.create({
  chip: {
    ...row,
    minWidth: touch,
    minHeight: touch,
    justifyContent: 'center',
    columnGap: 6 * W,
    paddingHorizontal: 14 * W,
    borderRadius: touch / 2,
    borderWidth: 1,
    borderColor: colors.gold,
  },
  chosen: { backgroundColor: colors.gold },
  disabled: { opacity: 0.4 },
  text: { fontSize: type.body, fontWeight: '600', color: colors.goldInk },
  dark: { color: colors.gold },
  onGold: { color: colors.onGold },
});
