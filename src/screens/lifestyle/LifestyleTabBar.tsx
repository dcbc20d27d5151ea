import { Animated, ScrollView, StyleSheet, Text } from 'react-native';
import { Tap } from '../../components/Tap';
import { centred, colors, Style, W } from '../../components/theme';

interface Props {
  names: string[];
  index: number;
  onIndex: (index: number) => void;
  /** Where the pager below stands, counted in pages: the line slides along. */
  position: Animated.Value;
}

/** So many stand side by side; more of them scroll. */
const fitting = 5;
const letter = 16 * W;

export function LifestyleTabBar({ names, index, onIndex, position }: Props) {
  const width = (Style.Constants.windowWidth - 8) / Math.min(fitting, names.length);
  const line = Math.min(width, letter * names[index].length);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      role="tablist"
      style={styles.bar}
      contentContainerStyle={styles.tabs}
    >
      {names.map((name, at) => (
        <Tap
          // biome-ignore lint/suspicious/noArrayIndexKey: two may be called the same
          key={at}
          role="tab"
          aria-selected={at === index}
          onPress={() => onIndex(at)}
          style={[styles.tab, { width }]}
        >
          <Text numberOfLines={1} style={[styles.name, at === index && styles.active]}>
            {name}
          </Text>
        </Tap>
      ))}
      <Animated.View
        pointerEvents="none"
        style={[
          styles.line,
          {
            width: line,
            marginLeft: (width - line) / 2,
            transform: [{ translateX: Animated.multiply(position, width) }],
          },
        ]}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  bar: { flexGrow: 0, flexShrink: 0 },
  tabs: { paddingHorizontal: 4 },
  tab: { ...centred, height: 44 * W },
  name: { fontSize: 15 * W, color: colors.softWords },
  active: { fontSize: 16 * W, fontWeight: '600', color: colors.goldInk },
  line: { position: 'absolute', left: 4, bottom: 4 * W, height: 2, backgroundColor: colors.gold },
});
