import { LinearGradient } from 'expo-linear-gradient';
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { Picture, type PictureName } from './Picture';
import { Tap } from './Tap';
import { colors, goldShine, Style, type, W } from './theme';

interface Props {
  text: string;
  /** A smaller text behind the first one. */
  note?: string;
  onPress: () => void;
  /** Has an outline and no fill: for the less important one of two buttons. */
  outlined?: boolean;
  /** True on a dark page or card. */
  dark?: boolean;
  /** Black in place of gold, for what a coupon pays. */
  free?: boolean;
  /** True in a dialog. The button then has white words on gold, or is silver on a dark card. */
  dialog?: boolean;
  /** True for a small button inside a row or beside a title. */
  small?: boolean;
  /** An icon before the text. */
  icon?: PictureName;
  disabled?: boolean;
  /**
   * Looks disabled because the member has yet to fill something in, but `onPress` still runs, to say what.
   */
  dimmed?: boolean;
  /** Milliseconds after a press in which further presses are ignored. */
  rest?: number;
  /** Only for the button's place on the page: its height, corners and font are the same everywhere. */
  style?: StyleProp<ViewStyle>;
}

/** The main button of a page, and the outlined one beside it. */
export function Button({
  text,
  note,
  outlined = false,
  dark = false,
  free = false,
  dialog = false,
  small = false,
  icon,
  disabled = false,
  dimmed = disabled,
  style,
  ...press
}: Props) {
  const looks = dimmed ? pale : dialog ? onCard : onPage;
  const look = looks[dark ? 'dark' : 'light'][outlined ? 'outlined' : 'filled'];
  const { color, shine, ...box }: Look = free ? black : look;
  return (
    <Tap
      {...press}
      label={note ? `${text} ${note}` : text}
      aria-disabled={disabled}
      disabled={disabled}
      style={[Style.Shared.button, small && styles.small, icon && styles.withIcon, box, style]}
    >
      {shine && (
        <LinearGradient
          colors={shine}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 1 }}
          style={[StyleSheet.absoluteFill, styles.shine]}
        />
      )}
      {icon && <Picture name={icon} size={22 * W} />}
      <Text style={[Style.Shared.text, (small || dialog) && styles.smallText, { color }]}>
        {text}
        {!!note && <Text style={styles.note}> {note}</Text>}
      </Text>
    </Tap>
  );
}

interface WideProps {
  btnText: string;
  pressCallback: () => void;
  btnStyle?: StyleProp<ViewStyle>;
}

/** The wide button below a form. */
export const GoldTextButton = ({ btnText, pressCallback, btnStyle }: WideProps) => (
  <Button outlined text={btnText.trim()} onPress={pressCallback} style={[styles.wide, btnStyle]} />
);

interface Look extends ViewStyle {
  color: string;
  shine?: readonly [string, string, ...string[]];
}

const black: Look = { color: colors.nightWords, backgroundColor: colors.night };
const shining: Look = { color: colors.onGold, shine: goldShine };
/** Darker gold, on which white words can be read. */
const glowing: Look = { color: colors.nightWords, shine: [colors.goldFill, colors.goldShade] };
const rim = (borderColor: string, color: string) => ({ borderWidth: 1, borderColor, color });

const onPage = {
  light: { filled: shining, outlined: rim(colors.gold, colors.goldInk) },
  dark: { filled: shining, outlined: rim(colors.gold, colors.gold) },
};
const onCard = {
  light: {
    filled: glowing,
    outlined: onPage.light.outlined,
  },
  dark: {
    filled: { backgroundColor: colors.off, color: colors.words },
    outlined: rim(colors.softWords, colors.nightSoftWords),
  },
};
/** For disabled and dimmed buttons: pale, but still readable. */
const pale = {
  light: {
    filled: { backgroundColor: colors.goldPale, color: colors.onGoldPale },
    outlined: rim(colors.goldPale, colors.onGoldPale),
  },
  dark: {
    filled: { backgroundColor: colors.goldDim, color: colors.onGoldDim },
    outlined: rim(colors.goldDim, colors.onGoldDim),
  },
};

const styles = StyleSheet.create({
  wide: { width: Style.Constants.windowWidth - 56 * W, alignSelf: 'center' },
  small: { minHeight: 36 * W, paddingVertical: 5 * W },
  withIcon: { flexDirection: 'row', gap: 10 * W },
  shine: { borderRadius: Style.Shared.button.borderRadius },
  note: { fontSize: type.small, fontWeight: '400' },
  smallText: { fontSize: 15 * W, lineHeight: 19 * W },
});
