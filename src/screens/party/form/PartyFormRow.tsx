import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { colors, edge, lineBelow, row, type, W } from '../../../components/theme';

interface Props {
  left: string;
  /** A small text below the row's label. */
  tip?: string;
  /** The chosen value, or a prompt to choose one. */
  content?: string;
  isEmpty?: boolean;
  /** Custom content of the row, in place of the text `content`. */
  contentView?: ReactNode;
  onClick?: () => void;
}

export function PartyFormRow({ left, tip, content, isEmpty, contentView, onClick }: Props) {
  const words = (
    <>
      <View style={styles.left}>
        <Text style={styles.label}>{left}</Text>
        {!!tip && <Text style={styles.tip}>{tip}</Text>}
      </View>
      {contentView ?? (
        <Text numberOfLines={1} style={[styles.content, isEmpty && styles.empty]}>
          {content}
        </Text>
      )}
      {onClick && <Picture name="partyArrowGoldIcon" height={12 * W} />}
    </>
  );
  return onClick ? (
    <Tap label={`${left} ${content ?? ''}`} onPress={onClick} style={styles.row}>
      {words}
    </Tap>
  ) : (
    <View style={styles.row}>{words}</View>
  );
}

const styles = StyleSheet.create({
  row: {
    ...row,
    ...lineBelow,
    minHeight: 60 * W,
    gap: 10 * W,
    paddingVertical: 10 * W,
    marginHorizontal: edge,
  },
  left: { flex: 1, gap: 3 * W }, // the value takes the room it needs, and the label wraps
  label: { fontSize: 16 * W, color: colors.words },
  tip: { fontSize: type.fine, lineHeight: 16 * W, color: colors.softWords },
  content: { maxWidth: 190 * W, fontSize: 15 * W, textAlign: 'right', color: colors.words },
  empty: { color: colors.goldInk },
});
