import type { ReactNode } from 'react';
import { type Animated, StyleSheet, View } from 'react-native';
import { TabBar } from '../../../components/controls/TabBar';
import { centred, W } from '../../../components/theme';

interface Props {
  titles: [string, string];
  index: 0 | 1;
  onIndex: (index: 0 | 1) => void;
  /** Where the pager below stands, from 0 to 1. */
  position: Animated.Value;
  dark?: boolean;
  left?: ReactNode;
  right?: ReactNode;
  /** A number beside the second title. */
  badge?: ReactNode;
  /** Of one title. */
  width?: number;
}

/** Two titles between two buttons. */
export function PartyTabBar({ titles, index, onIndex, left, right, badge, width = 100 * W, ...bar }: Props) {
  return (
    <View style={styles.bar}>
      <View style={[styles.side, styles.left]}>{left}</View>
      <TabBar
        {...bar}
        tabs={titles.map((title, at) => ({ text: title.trim(), badge: at === 1 && badge }))}
        active={index}
        onChange={(at) => onIndex(at ? 1 : 0)}
        width={width}
        line={50 * W}
      />
      <View style={[styles.side, styles.right]}>{right}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...centred, height: 54 * W },
  side: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
  left: { left: 16 * W },
  right: { right: 16 * W },
});
