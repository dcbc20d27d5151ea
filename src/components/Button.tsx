import { type StyleProp, Text, type ViewStyle } from 'react-native';
import { Tap } from './Tap';
import { colors, Style } from './theme';

interface Props {
  text: string;
  onPress: () => void;
  /** The quieter one of two. */
  outlined?: boolean;
  /** On a dark card, where gold is kept for the words. */
  dark?: boolean;
  disabled?: boolean;
  /** For so many milliseconds after a press, further ones are ignored. */
  rest?: number;
  style?: StyleProp<ViewStyle>;
}

export function Button({ text, outlined = false, dark = false, disabled = false, style, ...press }: Props) {
  const look = looks[dark ? 'dark' : 'light'][outlined ? 'outlined' : 'filled'];
  return (
    <Tap
      {...press}
      label={text}
      disabled={disabled}
      hitSlop={0}
      style={[Style.Shared.button, look.box, disabled && Style.Shared.btnDisabled, style]}
    >
      <Text style={[Style.Shared.text, look.text]}>{text}</Text>
    </Tap>
  );
}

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
