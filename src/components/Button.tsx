import { Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { colors, Style } from './theme';

interface Props {
  text: string;
  onPress: () => void;
  /** The quieter one of two. */
  outlined?: boolean;
  /** On a dark card, where gold is kept for the words. */
  dark?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function Button({ text, onPress, outlined = false, dark = false, disabled = false, style }: Props) {
  const look = looks[dark ? 'dark' : 'light'][outlined ? 'outlined' : 'filled'];
  return (
    <Pressable
      role="button"
      aria-label={text}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        Style.Shared.button,
        look.box,
        pressed && styles.pressed,
        disabled && Style.Shared.btnDisabled,
        style,
      ]}
    >
      <Text style={[Style.Shared.text, look.text]}>{text}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.8 } });

const looks = {
  light: {
    filled: { box: { backgroundColor: colors.goldFill }, text: { color: colors.white } },
    outlined: { box: { borderWidth: 1, borderColor: colors.gold }, text: { color: colors.goldInk } },
  },
  dark: {
    filled: { box: { backgroundColor: colors.silver }, text: { color: colors.inkSoft } },
    outlined: { box: { borderWidth: 1, borderColor: colors.grey }, text: { color: colors.greyLight } },
  },
} as const;
