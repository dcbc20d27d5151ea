import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { centred, colors, Style, type, W } from './theme';

interface Place {
  /**
   * Distance from the top and the right edge of the parent. Without `corner`, the badge takes its place among
   * the parent's other children.
   */
  corner?: [top: number, right: number];
}

const placed = (corner: Place['corner']) =>
  corner && ({ position: 'absolute', top: corner[0], right: corner[1] } as const);

/** A dot that says that something new waits here. */
export const Dot = ({ corner, testID }: Place & { testID?: string }) => (
  <View testID={testID} style={[Style.Shared.tipBadge, placed(corner)]} />
);

interface Props extends Place {
  count: number;
  most?: number;
  /** Shown in place of a number above `most`. */
  more?: ReactNode;
  gold?: boolean;
}

/** A badge with a number. Renders nothing for 0. */
export const CountBadge = ({ count, most = 99, more = `${most}+`, gold, corner }: Props) =>
  count > 0 && (
    <View style={[styles.badge, gold && styles.gold, placed(corner)]}>
      {count > most && typeof more === 'object' ? (
        more
      ) : (
        <Text style={[styles.count, gold && styles.onGold]}>{count > most ? more : count}</Text>
      )}
    </View>
  );

const styles = StyleSheet.create({
  badge: {
    ...centred,
    minWidth: 18 * W,
    height: 18 * W,
    paddingHorizontal: 4 * W,
    borderRadius: 9 * W,
    backgroundColor: colors.danger,
  },
  gold: { backgroundColor: colors.gold },
  count: { fontSize: type.tiny, fontWeight: '600', color: colors.nightWords },
  onGold: { color: colors.onGold },
});
