import { type Animated, ScrollView, StyleSheet } from 'react-native';
import { TabBar } from '../../components/controls/TabBar';
import { Style, W } from '../../components/theme';

interface Props {
  names: string[];
  index: number;
  onIndex: (index: number) => void;
  /** The scroll position of the pages below the tabs: 0 is the first page, 1 the second. */
  position: Animated.Value;
}

/** The number of tabs that fit side by side. If there are more, the bar scrolls. */
const fitting = 5;
const letter = 16 * W;

export function LifestyleTabBar({ names, index, onIndex, position }: Props) {
  const width = (Style.Constants.windowWidth - 8) / Math.min(fitting, names.length);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={styles.tabs}
    >
      <TabBar
        tabs={names.map((text) => ({ text }))}
        active={index}
        onChange={onIndex}
        width={width}
        line={Math.min(width, letter * names[index].length)}
        position={position}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  bar: { flexGrow: 0, flexShrink: 0 },
  tabs: { paddingHorizontal: 4 },
});
