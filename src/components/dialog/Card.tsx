import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { RichText } from '../../core/ui';
import { Button } from '../Button';
import { FormattedText } from '../FormattedText';
import { colors, hairline, Style, type, W } from '../theme';

interface CardButton {
  text: string;
  onPress: () => void;
  /** Has an outline and no fill: for the less important one of two buttons. */
  outlined?: boolean;
  disabled?: boolean;
}

interface Props {
  title?: RichText;
  dark?: boolean;
  /** The buttons at the lower edge of the card, side by side. */
  buttons?: CardButton[];
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The card of a dialog: a title, the content and the buttons. */
export const Card = ({ title, dark = false, buttons = [], style, children }: Props) => (
  <View style={[styles.card, dark && styles.dark, style]}>
    {title && <FormattedText role="heading" text={title} style={[styles.title, dark && styles.gold]} />}
    {children}
    <View style={styles.buttons}>
      {buttons.map((button, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a button keeps its place, and may change its text
        <Button key={place} dialog dark={dark} {...button} style={styles.button} />
      ))}
    </View>
  </View>
);

export const cardTitle = {
  fontSize: type.title,
  lineHeight: 25 * W,
  fontWeight: '700',
  textAlign: 'center',
  color: colors.words,
} as const;

const styles = StyleSheet.create({
  card: {
    width: Style.Constants.windowWidth - 48 * W,
    rowGap: 14 * W,
    paddingHorizontal: 20 * W,
    paddingTop: 28 * W,
    paddingBottom: 20 * W,
    borderRadius: 12 * W,
    backgroundColor: colors.page,
    /** Shows the edge of a white card that lies on a light backdrop. */
    boxShadow: '0 8px 32px rgba(0,0,0,0.2)',
  },
  dark: { borderWidth: hairline, borderColor: colors.nightLine, backgroundColor: colors.night },
  title: cardTitle,
  gold: { color: colors.gold },
  buttons: { flexDirection: 'row', columnGap: '4%' },
  button: { flex: 1 },
});
