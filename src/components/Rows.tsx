import { type ReactNode, useContext, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Switch } from './controls/Switch';
import { AtNight, NightCard } from './NightCard';
import { Picture } from './Picture';
import { Tap } from './Tap';
import { colors, Style, type, W } from './theme';

interface RowProps {
  text: string;
  /** Without `onPress`, the row can't be pressed. */
  onPress?: () => void;
  /** Shown at the end of the row, before the arrow. */
  value?: ReactNode;
  /** A smaller text under `text`. */
  note?: ReactNode;
  arrow?: boolean;
}

/** A row of a `Group`, which usually leads to another page. */
export const Row = ({ text, onPress, value, note, arrow = onPress !== undefined }: RowProps) => {
  const night = useContext(AtNight);
  const content = (
    <>
      <View style={styles.words}>
        <Text style={[styles.label, night && styles.nightLabel]}>{text}</Text>
        {note}
      </View>
      {typeof value === 'object'
        ? value
        : value !== undefined && (
            <Text numberOfLines={2} style={[styles.value, night && styles.nightValue]}>
              {value}
            </Text>
          )}
      {arrow && <Picture name="arrow_right_grey_icon" size={14 * W} />}
    </>
  );
  if (!onPress) return <View style={styles.row}>{content}</View>; // no `Tap`: `value` may hold a button
  return (
    <Tap onPress={onPress} style={styles.row}>
      {content}
    </Tap>
  );
};

/** A row with a switch. A touch only calls `onAsk`: the switch moves when `value` changes. */
export const SwitchRow = ({
  text,
  value,
  onAsk,
}: {
  text: string;
  value: boolean;
  onAsk: (wanted: boolean) => void;
}) => (
  <View style={styles.row}>
    <Text style={styles.text}>{text}</Text>
    <Switch label={text} value={value} onValueChange={onAsk} />
  </View>
);

interface SavedProps {
  text: string;
  value: boolean;
  /** Saves the new value. It must never reject, but tell the member itself when saving fails. */
  save: (wanted: boolean) => Promise<unknown>;
}

/** A row whose switch turns at once, and turns back when the service refuses. */
export function SavedSwitchRow({ text, value, save }: SavedProps) {
  const [asked, setAsked] = useState<boolean>();
  const ask = async (wanted: boolean) => {
    setAsked(wanted);
    await save(wanted);
    setAsked((latest) => (latest === wanted ? undefined : latest)); // keeps the value of a later touch
  };
  return <SwitchRow text={text} value={asked ?? value} onAsk={(wanted) => void ask(wanted)} />;
}

/** Rows that belong together. Those about money lie on a `NightCard`. */
export const Group = ({ children, money = false }: { children: ReactNode; money?: boolean }) =>
  money ? <NightCard>{children}</NightCard> : <View style={styles.group}>{children}</View>;

const styles = StyleSheet.create({
  group: {
    marginHorizontal: 16 * W,
    marginBottom: 12 * W,
    borderRadius: 10 * W,
    backgroundColor: colors.card,
    overflow: 'hidden',
  },
  row: { ...Style.Shared.item, minHeight: 54 * W, gap: 8 * W },
  text: { flex: 1, fontSize: type.body, color: colors.words },
  words: { flex: 1, gap: 2 * W },
  label: { fontSize: type.body, color: colors.words },
  nightLabel: { color: colors.nightWords },
  nightValue: { color: colors.goldLight },
  // A long value leaves room for the label.
  value: { maxWidth: '60%', textAlign: 'right', fontSize: type.small, color: colors.softWords },
});
