import type { ReactNode } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { Tap } from '../../../components/Tap';
import { centred, colors, W } from '../../../components/theme';

interface Props {
  titles: [string, string];
  index: 0 | 1;
  onIndex: (index: 0 | 1) => void;
  /** Where the pager below stands, from 0 to 1: the line slides along. */
  position: Animated.Value;
  dark?: boolean;
  left?: ReactNode;
  right?: ReactNode;
  /** A number beside the second title. */
  badge?: ReactNode;
  /** Of one title. */
  width?: number;
}

const line = 50 * W;

/** Two titles above two pages, with a golden line below the one that is shown. */
export function PartyTabBar(props: Props) {
  const { titles, index, onIndex, position, dark, left, right, badge, width = 100 * W } = props;
  const translateX = position.interpolate({ inputRange: [0, 1], outputRange: [0, width] });
  return (
    <View style={styles.bar}>
      <View style={[styles.side, styles.left]}>{left}</View>
      <View role="tablist" style={styles.titles}>
        {titles.map((title, at) => (
          <Tap
            key={title}
            role="tab"
            aria-selected={at === index}
            onPress={() => onIndex(at as 0 | 1)}
            style={[styles.tab, { width }]}
          >
            <Text
              numberOfLines={1}
              style={[
                styles.title,
                dark && styles.dark,
                at === index && (dark ? styles.gold : styles.goldInk),
              ]}
            >
              {title.trim()}
            </Text>
            {at === 1 && badge && <View style={styles.badge}>{badge}</View>}
          </Tap>
        ))}
        <Animated.View
          pointerEvents="none"
          style={[styles.line, { left: (width - line) / 2, transform: [{ translateX }] }]}
        />
      </View>
      <View style={[styles.side, styles.right]}>{right}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...centred, height: 54 * W },
  titles: { flexDirection: 'row' },
  tab: { ...centred, height: 44 * W },
  title: { fontSize: 16 * W, fontWeight: '600', color: colors.softWords },
  dark: { color: 'rgba(255,255,255,0.6)' },
  gold: { color: colors.gold },
  goldInk: { color: colors.goldInk },
  badge: { position: 'absolute', top: 4 * W, right: 0 },
  line: {
    position: 'absolute',
    bottom: 4 * W,
    width: line,
    height: 2,
    borderRadius: 1,
    backgroundColor: colors.gold,
  },
  side: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
  left: { left: 16 * W },
  right: { right: 16 * W },
});
