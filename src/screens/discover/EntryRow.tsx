import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CountBadge } from '../../components/Badge';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { hairline, row, W } from '../../components/theme';

interface Props {
  title: string;
  /** How much is new there. */
  count?: number;
  /** Stands before the arrow. */
  children?: ReactNode;
  /** The last of its kind has no line below it. */
  last?: boolean;
  onPress: () => void;
}

/** The way to another part of the house, and what is new there. */
export function EntryRow({ title, count = 0, children, last = false, onPress }: Props) {
  return (
    <Tap style={[styles.row, !last && styles.divided]} onPress={onPress}>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      <CountBadge count={count} most={999} />
      <View style={styles.room} />
      {children}
      <Picture name="icon_grey_right" width={8 * W} height={14 * W} tint="#AB9866" />
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: { ...row, height: 60 * W, gap: 12 * W },
  divided: { borderBottomWidth: hairline, borderBottomColor: '#BFBFBF' },
  title: { flexShrink: 1, fontSize: 16 * W, color: '#5C5C5C' },
  room: { flex: 1 },
});
