import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../Picture';
import { Tap } from '../Tap';
import { colors, type, W } from '../theme';

interface Props {
  name: string;
  picture: ReactNode;
  /** Beside the name. */
  note?: ReactNode;
  selected: boolean;
  /** Why the last invitation failed. */
  reason?: string;
  /** Without it there can be no other try. */
  onPress?: () => void;
}

export const rowHeight = 68;

/** A friend or a club that can be invited. */
export const InviteRow = ({ name, picture, note, selected, reason, onPress }: Props) => (
  <Tap
    role="checkbox"
    aria-checked={selected}
    label={[name, reason].filter(Boolean).join(', ')}
    disabled={!onPress}
    onPress={onPress}
    style={styles.row}
  >
    <Picture name={selected ? '_choosely' : reason ? '_error' : '_noChoose'} size={18} />
    <View style={[styles.picture, selected && styles.chosen]}>{picture}</View>
    <View style={styles.words}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {note}
      </View>
      {reason && (
        <Text numberOfLines={2} style={styles.reason}>
          {reason}
        </Text>
      )}
    </View>
  </Tap>
);

const styles = StyleSheet.create({
  row: {
    height: rowHeight,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12 * W,
    paddingLeft: 16 * W,
    paddingRight: 36 * W,
  },
  picture: { padding: 1, borderRadius: 26, borderWidth: 1, borderColor: 'transparent' },
  chosen: { borderColor: colors.gold },
  words: { flex: 1, gap: 3 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 * W },
  name: { flexShrink: 1, fontSize: 16 * W, color: colors.words },
  reason: { fontSize: type.fine, lineHeight: 15 * W, color: colors.danger },
});
