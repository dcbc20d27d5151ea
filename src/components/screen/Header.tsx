import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { Picture, type PictureName } from '../Picture';
import { Tap } from '../Tap';
import { colors, Style, W } from '../theme';

export interface HeaderButton {
  /** Without it, the `view` only shows something. */
  onPress?: () => void;
  icon?: PictureName;
  text?: string;
  /** In place of the text. */
  view?: ReactNode;
  /** What an icon without a text is called. */
  label?: string;
  /** Something new waits behind it. */
  dot?: boolean;
  gold?: boolean;
  disabled?: boolean;
}

export interface HeaderProps {
  title?: string;
  /** In place of the title. */
  children?: ReactNode;
  /** By default the arrow that goes back; null leaves the corner empty. */
  left?: HeaderButton | null;
  right?: HeaderButton | null;
  dark?: boolean;
  onPressTitle?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The bar at the top of a page: a title between two buttons, under which it never runs. */
export const Header = observer(
  ({ title, children, left, right, dark = false, onPressTitle, style }: HeaderProps) => {
    const back: HeaderButton = {
      icon: dark ? 'icon_white_back' : 'icon_grey_back',
      label: translate('backApp'),
      onPress: () => ui.back(),
    };
    const first = left === undefined ? back : left;
    return (
      <View style={[styles.bar, dark && styles.dark, style]}>
        <View
          style={styles.middle}
          pointerEvents={onPressTitle ? 'auto' : 'box-none'}
          onTouchStart={onPressTitle}
        >
          {children ??
            (!!title && (
              <Text role="heading" numberOfLines={1} style={[styles.title, dark && styles.white]}>
                {title}
              </Text>
            ))}
        </View>
        <View style={styles.side}>{first && <Corner {...first} dark={dark} />}</View>
        <View style={[styles.side, styles.end]}>{right && <Corner {...right} dark={dark} />}</View>
      </View>
    );
  },
);

function Corner({
  icon,
  text,
  view,
  label,
  dot,
  gold,
  disabled,
  dark,
  onPress,
}: HeaderButton & { dark: boolean }) {
  if (!onPress) return <View style={styles.button}>{view}</View>;
  return (
    <Tap
      label={label ?? text}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, disabled && Style.Shared.btnDisabled]}
    >
      {icon && <Picture name={icon} size={20 * W} />}
      {view ??
        (!!text && (
          <Text
            numberOfLines={1}
            style={[styles.text, icon && styles.beside, dark && styles.white, gold && styles.gold]}
          >
            {text}
          </Text>
        ))}
      {dot && <View style={[Style.Shared.tipBadge, styles.dot]} />}
    </Tap>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 44 * W,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16 * W,
    backgroundColor: colors.white,
  },
  dark: { backgroundColor: colors.night },
  middle: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 90 * W,
    right: 90 * W,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { fontSize: 17 * W, fontWeight: '700', color: colors.ink },
  white: { color: colors.white },
  side: { minWidth: 44 },
  end: { alignItems: 'flex-end' },
  button: { minWidth: 32 * W, height: 40 * W, flexDirection: 'row', alignItems: 'center' },
  text: { maxWidth: 130 * W, fontSize: 15 * W, color: colors.inkSoft },
  beside: { marginLeft: 6 * W },
  gold: { color: colors.goldInk },
  dot: { position: 'absolute', top: 6 * W, right: -7 },
});
