import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { translate } from '../../i18n/translate';
import { Dot } from '../Badge';
import { Picture, type PictureName } from '../Picture';
import { Tap } from '../Tap';
import { centred, colors, edge, row, Style, touch, W } from '../theme';
import { useScreen } from './useScreen';

export interface HeaderButton {
  /** Without `onPress`, `view` can't be pressed. */
  onPress?: () => void;
  icon?: PictureName;
  text?: string;
  /** Shown in place of the button's text. */
  view?: ReactNode;
  /** The name of an icon without a text, for screen readers. */
  label?: string;
  /** Shows a dot: something new waits behind the button. */
  dot?: boolean;
  gold?: boolean;
  disabled?: boolean;
}

export interface HeaderProps {
  title?: string;
  /** Shown in place of the title. */
  children?: ReactNode;
  /** By default the arrow that goes back; null leaves the corner empty. */
  left?: HeaderButton | null;
  right?: HeaderButton | null;
  /** What the back arrow does instead of closing the page. */
  onBack?: () => void;
  dark?: boolean;
  /** The bar is transparent and lies on a picture that reaches to the top of the window. */
  over?: boolean;
  onPressTitle?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The bar at the top of a page: a title between two buttons. A long title never runs under them. */
export const Header = observer(
  ({ title, children, left, right, onBack, over = false, dark = over, onPressTitle, style }: HeaderProps) => {
    const screen = useScreen();
    const { top } = useSafeAreaInsets();
    const back: HeaderButton = {
      icon: dark ? 'icon_white_back' : 'icon_grey_back',
      label: translate('backApp'),
      onPress: onBack ?? (() => screen.close()),
    };
    const first = left === undefined ? back : left;
    const onlyBack = first === back && !right && !onPressTitle;
    const onlyIcons = !!first?.icon && !!right?.icon && !onPressTitle;
    return (
      <View style={[styles.bar, dark && styles.dark, over && [styles.over, { marginTop: top }], style]}>
        <View>{first && <CornerButton {...first} dark={dark} style={styles.first} />}</View>
        <View
          style={[styles.middle, onlyIcons && styles.besideIcons, onlyBack && styles.wide]}
          pointerEvents={onPressTitle ? 'auto' : 'box-none'}
          onStartShouldSetResponder={() => onPressTitle !== undefined}
          onResponderRelease={onPressTitle}
        >
          {children ??
            (!!title && (
              <Text role="heading" numberOfLines={1} style={[styles.title, dark && styles.white]}>
                {title}
              </Text>
            ))}
        </View>
        <View>{right && <CornerButton {...right} dark={dark} style={styles.last} />}</View>
      </View>
    );
  },
);

function CornerButton({
  icon,
  text,
  view,
  label,
  dot,
  gold,
  disabled,
  dark,
  onPress,
  style,
}: HeaderButton & { dark: boolean; style: ViewStyle }) {
  if (!onPress) return <View style={[styles.button, style]}>{view}</View>;
  const mark = dot && <Dot corner={[-5, -7]} />;
  return (
    <Tap
      label={label ?? text}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, style, disabled && Style.Shared.btnDisabled]}
    >
      {icon && (
        <View>
          <Picture name={icon} size={20 * W} />
          {mark}
        </View>
      )}
      {view ??
        (!!text && (
          <View style={icon && styles.beside}>
            <Text
              numberOfLines={1}
              style={[styles.text, dark && styles.white, gold && (dark ? styles.goldDark : styles.gold)]}
            >
              {text}
            </Text>
            {!icon && mark}
          </View>
        ))}
    </Tap>
  );
}

/** The room for the buttons, on both sides of the title. */
const side = 90 * W;

const styles = StyleSheet.create({
  bar: {
    ...row,
    height: 44 * W,
    justifyContent: 'space-between',
    backgroundColor: colors.page,
  },
  dark: { backgroundColor: colors.night },
  over: { backgroundColor: 'transparent' },
  middle: {
    ...centred,
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: side,
    right: side,
  },
  besideIcons: { left: touch + edge, right: touch + edge },
  wide: { left: 44 * W, right: 44 * W },
  title: { fontSize: 17 * W, fontWeight: '700', color: colors.words },
  white: { color: colors.nightWords },
  button: { ...row, height: 44 * W },
  // The buttons have the padding, not the bar: so a touch at the edge of the window hits them, too.
  first: { minWidth: side, paddingLeft: edge },
  last: { minWidth: touch + edge, paddingRight: edge, justifyContent: 'flex-end' },
  text: { maxWidth: 160 * W, fontSize: 15 * W, color: colors.words },
  beside: { marginLeft: 6 * W },
  gold: { color: colors.goldInk },
  goldDark: { color: colors.gold },
});
