import { createContext, useContext, useEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';
import { clamp } from '../../utils/clamp';
import { across, centred, colors, hairline, W } from '../theme';
import { useOnOpen } from '../useOnOpen';

interface Rows {
  items: string[];
  index: number;
  /** Called with the new row. Other wheels may have turned meanwhile, so update the state with a function. */
  onChange: (index: number) => void;
}

interface Props extends Rows {
  /** The name for screen readers: what is chosen here. */
  label: string;
  style?: StyleProp<ViewStyle>;
}

const ROW = 40;
const ROWS = 5;
/** Milliseconds without movement after which a wheel has settled. */
const SETTLED = 140;

// Makes a wheel stop at whole rows in browsers. Phones do so by `snapToInterval`.
const snap = { scrollSnapType: 'y mandatory' } as const;
const snapRow = { scrollSnapAlign: 'center' } as const;

/** Called by each wheel inside the provider: with 1 when it begins to turn, with -1 when it has settled. */
export const WheelTurning = createContext((_change: 1 | -1) => {});

/** A column of texts to turn: the one in the middle is chosen. */
export function Wheel({ label, style, ...given }: Props) {
  /** The rows of a turning wheel. They stay the same, even if another wheel changes `items` meanwhile. */
  const [held, hold] = useState<Rows>();
  const { items, index, onChange } = held ?? given;
  const list = items.join('\n');
  const scroller = useRef<ScrollView>(null);
  const at = useRef(index);
  const listAt = useRef<string>(undefined);
  /** The row to which the wheel is turning: a second key press counts from there. */
  const aim = useRef(index);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const reportTurning = useContext(WheelTurning);

  useEffect(() => {
    if (held) return;
    const isSameList = listAt.current === list;
    if (at.current !== index || !isSameList)
      scroller.current?.scrollTo({ y: index * ROW, animated: isSameList });
    listAt.current = list;
    at.current = index;
    aim.current = index;
  }, [held, index, list]);

  const settle = () => {
    if (timer.current === undefined) return;
    clearTimeout(timer.current);
    timer.current = undefined;
    hold(undefined);
    reportTurning(-1);
  };
  useOnOpen(() => settle);

  const turnTo = (next: number) => {
    const row = clamp(next, 0, items.length - 1);
    if (row === at.current) return;
    at.current = row;
    onChange(row);
  };
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const next = Math.round(nativeEvent.contentOffset.y / ROW);
    if (timer.current === undefined) {
      reportTurning(1);
      hold({ items, index, onChange });
    }
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      aim.current = next;
      turnTo(next);
      settle();
    }, SETTLED);
  };
  const scrollTo = (row: number) => {
    aim.current = row;
    scroller.current?.scrollTo({ y: row * ROW, animated: true });
  };
  const step = (by: number) => scrollTo(clamp(aim.current + by, 0, items.length - 1));

  return (
    <View
      role="slider"
      tabIndex={0}
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={items.length - 1}
      aria-valuenow={index}
      aria-valuetext={items[index]}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
      onKeyDown={(event) => {
        const by = { ArrowDown: 1, ArrowUp: -1, PageDown: 5, PageUp: -5 }[event.key];
        if (!by) return;
        event.preventDefault();
        step(by);
      }}
      style={[styles.wheel, style]}
    >
      <View style={styles.hole} pointerEvents="none" />
      <ScrollView
        key={list} // in a new list, browsers would scroll to the row that was chosen in the old one
        ref={scroller}
        style={snap}
        contentContainerStyle={styles.content}
        contentOffset={{ x: 0, y: index * ROW }}
        showsVerticalScrollIndicator={false}
        snapToInterval={ROW}
        decelerationRate="fast"
        scrollEventThrottle={32}
        onScroll={onScroll}
        tabIndex={-1}
      >
        {items.map((item, row) => (
          // A finger turns the wheel; a mouse can also click a row.
          <View key={item} style={[styles.row, snapRow]} onClick={() => scrollTo(row)}>
            <Text numberOfLines={1} style={[styles.text, row === index && styles.chosen]}>
              {item}
            </Text>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  wheel: { height: ROW * ROWS, overflow: 'hidden' },
  content: { paddingVertical: (ROW * (ROWS - 1)) / 2 },
  row: { ...centred, height: ROW },
  text: { fontSize: 18 * W, color: colors.softWords },
  chosen: { color: colors.words },
  hole: {
    ...across,
    top: (ROW * (ROWS - 1)) / 2,
    height: ROW,
    borderTopWidth: hairline,
    borderBottomWidth: hairline,
    borderColor: colors.gold,
  },
});
