import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CountBadge } from '../../components/Badge';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { hairline, row, W } from '../../components/theme';

interface Props {
  title: string;
  /** The number of new items behind the entry. */
  count?: number;
  /** Rendered before the arrow. */
  children?: ReactNode;
  /** Leaves out the line below the last row. */
  last?: boolean;
  onPress: () => void;
}

/** A row that leads to another part of the app, with the number of new items there. */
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
