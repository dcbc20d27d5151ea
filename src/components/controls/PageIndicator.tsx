import { type GestureResponderEvent, Pressable, StyleSheet, View } from 'react-native';
import { touchPlace } from '../../platform/window';
import { clamp } from '../clamp';
import { circle, colors, Style, W } from '../theme';

interface Props {
  total: number;
  page: number;
  onPageChange: (page: number) => void;
  color?: string;
  activeColor?: string;
  /** With more pages than this, a slider replaces the dots. */
  mostDots?: number;
}

/** Shows which of the pages side by side is in view, and leads to the others. */
export function PageIndicator({
  total,
  page,
  onPageChange,
  color = colors.off,
  activeColor = colors.gold,
  mostDots = Number.POSITIVE_INFINITY,
}: Props) {
  if (total > mostDots) return <Slider {...{ total, page, onPageChange, color, activeColor }} />;
  return (
    <View style={styles.row} pointerEvents="box-none" aria-hidden>
      {Array.from({ length: total }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: pages keep their places
        <Pressable key={index} tabIndex={-1} hitSlop={8} onPress={() => onPageChange(index)}>
          <View style={[styles.dot, { backgroundColor: index === page ? activeColor : color }]} />
        </Pressable>
      ))}
    </View>
  );
}

const inset = 25 * W;
const thumb = 10 * W;
const way = Style.Constants.windowWidth - 2 * inset - thumb;

function Slider({ total, page, onPageChange, color, activeColor }: Required<Omit<Props, 'mostDots'>>) {
  const last = total - 1;
  const slide = ({ nativeEvent }: GestureResponderEvent) => {
    const reached = Math.round(((touchPlace(nativeEvent).x - inset - thumb / 2) / way) * last);
    const next = clamp(reached, 0, last);
    if (next !== page) onPageChange(next);
  };
  return (
    <View
      aria-hidden
      style={styles.slider}
      onStartShouldSetResponder={() => true}
      onResponderGrant={slide}
      onResponderMove={slide}
      onResponderTerminationRequest={() => false}
    >
      <View pointerEvents="none" style={[styles.line, { backgroundColor: color }]} />
      <View
        pointerEvents="none"
        style={[styles.thumb, { left: inset + (page / last) * way, backgroundColor: activeColor }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  dot: { ...circle(6), marginHorizontal: 5, marginVertical: 8 },
  slider: { height: 22, justifyContent: 'center', touchAction: 'none' },
  line: { height: 1, marginHorizontal: inset },
  thumb: { ...circle(thumb), position: 'absolute' },
});
