import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, PanResponder, StyleSheet, View } from 'react-native';
import { usePress } from '../../../components/Tap';
import { useLatest } from '../../../components/useLatest';
import { motion } from '../../../platform/motion';
import { placeAt } from './order';

interface Props {
  /**
   * The items, which must be unique. Pictures in cells need `pointerEvents="none"`, or a browser starts its
   * own drag.
   */
  items: string[];
  /** The width and height of a cell. */
  cell: number;
  columns: number;
  /** Called while a cell is dragged over the place of another one. */
  onMove: (from: number, to: number) => void;
  onPress: (index: number) => void;
  render: (item: string, index: number) => ReactNode;
  /** Rendered after the last cell, and can't be dragged. */
  last?: ReactNode;
}

const driver = { useNativeDriver: motion.nativeDriver };
/** A touch that moves less than this is a tap, not a drag. In points. */
const tapDistance = 5;

/** A grid whose cells can be reordered by dragging. */
export function SortableGrid({ items, cell, columns, onMove, onPress, render, last }: Props) {
  const [held, setHeld] = useState<string>();
  const count = items.length + (last ? 1 : 0);
  const homeOf = (index: number) => ({ x: (index % columns) * cell, y: Math.floor(index / columns) * cell });
  return (
    <View style={{ width: columns * cell, height: Math.ceil(count / columns) * cell }}>
      {items.map((item, index) => (
        <Cell
          key={item}
          size={cell}
          home={homeOf(index)}
          isHeld={held === item}
          onHold={() => setHeld(item)}
          onMove={(x, y) => {
            const to = placeAt(x + cell / 2, y + cell / 2, cell, columns, items.length);
            if (to !== index) onMove(index, to);
          }}
          onRelease={() => setHeld(undefined)}
          onPress={() => onPress(index)}
        >
          {render(item, index)}
        </Cell>
      ))}
      {last && (
        <View
          style={[
            styles.cell,
            { width: cell, height: cell, left: homeOf(items.length).x, top: homeOf(items.length).y },
          ]}
        >
          {last}
        </View>
      )}
    </View>
  );
}

interface CellProps {
  size: number;
  home: { x: number; y: number };
  isHeld: boolean;
  onHold: () => void;
  onMove: (x: number, y: number) => void;
  onRelease: () => void;
  onPress: () => void;
  children: ReactNode;
}

function Cell(props: CellProps) {
  const { size, home, isHeld, children } = props;
  const view = useRef<View>(null);
  const latest = useLatest({ ...props, onPress: usePress(view, props.onPress, 1000)! });
  const [at] = useState(() => new Animated.ValueXY(home));
  const start = useRef(home);

  useEffect(() => {
    if (!isHeld) Animated.spring(at, { ...driver, toValue: { x: home.x, y: home.y }, friction: 9 }).start();
  }, [at, isHeld, home.x, home.y]);

  const [fingers] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      // The delete button covers half of a small picture: a drag may begin on it.
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.hypot(dx, dy) >= tapDistance,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant() {
        start.current = latest.current.home;
      },
      onPanResponderMove(_event, { dx, dy }) {
        if (!latest.current.isHeld) {
          if (Math.hypot(dx, dy) < tapDistance) return;
          latest.current.onHold();
        }
        const [x, y] = [start.current.x + dx, start.current.y + dy];
        at.setValue({ x, y });
        latest.current.onMove(x, y);
      },
      onPanResponderRelease(event, { dx, dy }) {
        if (!latest.current.isHeld && Math.hypot(dx, dy) < tapDistance) latest.current.onPress(event);
        latest.current.onRelease();
      },
      onPanResponderTerminate: () => latest.current.onRelease(),
    }),
  );
  return (
    <Animated.View
      ref={view}
      {...fingers.panHandlers}
      style={[
        styles.cell,
        { width: size, height: size, zIndex: isHeld ? 1 : 0 },
        { transform: [...at.getTranslateTransform(), { scale: isHeld ? 1.05 : 1 }] },
      ]}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  cell: { position: 'absolute', touchAction: 'none', cursor: 'grab' as 'pointer' },
});
