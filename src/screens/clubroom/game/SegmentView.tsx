import { useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { move, useProgress } from '../../../components/motion';
import { Tap } from '../../../components/Tap';
import { centred, colors, touch, W } from '../../../components/theme';

interface Props {
  titles: string[];
  clickIndex: (index: number) => void;
  defaultIndex?: number;
  showBottomLine?: boolean;
  normalStyle?: StyleProp<TextStyle>;
  selectStyle?: StyleProp<TextStyle>;
}

const lineWidth = 40;

/** A choice of two or three in place of a title, with a line below the one that counts. */
export function SegmentView({
  titles,
  clickIndex,
  defaultIndex = 0,
  showBottomLine = true,
  ...looks
}: Props) {
  const [selected, setSelected] = useState(defaultIndex);
  const line = useProgress();
  const places = useRef<number[]>([]);
  return (
    <View role="tablist" style={styles.row}>
      {titles.map((title, at) => (
        <Tap
          key={title}
          role="tab"
          aria-selected={at === selected}
          disabled={at === selected}
          style={styles.tab}
          onLayout={({ nativeEvent: { layout } }) => {
            places.current[at] = layout.x + (layout.width - lineWidth) / 2;
            if (at === selected) line.setValue(places.current[at]);
          }}
          onPress={() => {
            setSelected(at);
            move(line, places.current[at], 200);
            clickIndex(at);
          }}
        >
          <Text
            numberOfLines={1}
            style={
              at === selected
                ? [styles.text, styles.selected, looks.selectStyle]
                : [styles.text, looks.normalStyle]
            }
          >
            {title}
          </Text>
        </Tap>
      ))}
      {showBottomLine && <Animated.View style={[styles.line, { transform: [{ translateX: line }] }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexDirection: 'row', justifyContent: 'space-evenly' },
  tab: { ...centred, minWidth: touch, minHeight: touch },
  text: { fontSize: 16 * W, color: '#5F5F5F' },
  selected: { fontWeight: '700', color: colors.gold },
  line: {
    position: 'absolute',
    bottom: 6,
    left: 0,
    width: lineWidth,
    height: 2,
    borderRadius: 1,
    backgroundColor: colors.gold,
  },
});
