import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors, hairline, lineBelow, row, type, W } from '../../../components/theme';
import { Holdable } from './Holdable';

interface Props {
  /** Called when the card is tapped anywhere but on its controls. */
  onPress?: () => void;
  onHold?: (node: View) => void;
  children: ReactNode;
  /** A line of small print at the bottom of the card. It belongs to the card's pressable part. */
  footer?: ReactNode;
  /** Buttons below the card, with their own handlers. */
  controls?: ReactNode;
}

/** The white card for messages that need more than a bubble: gifts, task answers, invitations. */
export const ChatItemEventComponent = ({ onPress, onHold, children, footer, controls }: Props) => (
  <View style={styles.shadow}>
    <View style={styles.card}>
      <Holdable onPress={onPress} onHold={onHold} rest={1000}>
        <View style={styles.main}>{children}</View>
        {footer !== undefined && (
          <View style={styles.footer}>
            {typeof footer === 'string' ? <Text style={styles.footerText}>{footer}</Text> : footer}
          </View>
        )}
      </Holdable>
      {controls}
    </View>
  </View>
);

interface SummaryProps {
  picture: ReactNode;
  title: ReactNode;
  /** One line below the card's title. */
  tip?: ReactNode;
  more?: ReactNode;
}

/** The content of a message's card: a picture, with title and details beside it. */
export const EventSummary = ({ picture, title, tip, more }: SummaryProps) => (
  <View style={styles.row}>
    {picture}
    <View style={styles.column}>
      <Text numberOfLines={2} style={styles.title}>
        {title}
      </Text>
      {tip && (
        <Text numberOfLines={2} style={styles.tip}>
          {tip}
        </Text>
      )}
      {more}
    </View>
  </View>
);

const styles = StyleSheet.create({
  shadow: {
    width: 241 * W,
    borderRadius: 3,
    backgroundColor: colors.page,
    boxShadow: '0 1px 3px rgba(0,0,0,0.12)',
  },
  card: {
    borderRadius: 3,
    borderWidth: hairline,
    borderColor: colors.line,
    overflow: 'hidden',
  },
  main: { ...lineBelow, paddingHorizontal: 12 * W, paddingVertical: 14 * W },
  footer: { paddingHorizontal: 12 * W, paddingVertical: 4 * W },
  footerText: { fontSize: type.tiny, color: colors.softWords },
  row: { ...row, columnGap: 10 * W },
  column: { flex: 1 },
  title: { fontSize: 15 * W, lineHeight: 19 * W, fontWeight: '600', color: colors.words },
  tip: { marginTop: 4, fontSize: type.fine, color: colors.softWords },
});
