import { memo, useRef, useState } from 'react';
import { PanResponder, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Button } from '../../../components/Button';
import { colors } from '../../../components/theme';
import type { Point } from '../../../platform/window/types';

type Line = [from: Point, to: Point];
type Pen = 'pink' | 'black';

interface Props {
  width: number;
  height: number;
  style?: StyleProp<ViewStyle>;
  /** Called when the button for black strokes is pressed. Despite the name, nothing is erased. */
  rubberFunc?: () => void;
  /** Called when the button for pink strokes is pressed. */
  penFunc?: () => void;
}

const ink = { pink: '#FF6EB4', black: colors.words };
const blank: Record<Pen, Line[]> = { pink: [], black: [] };

/** A line, rendered as a thin rotated view. */
const Stroke = memo(({ line: [from, to], pen }: { line: Line; pen: Pen }) => {
  const length = Math.hypot(to.x - from.x, to.y - from.y);
  const place = { left: (from.x + to.x - length) / 2, top: (from.y + to.y - 1) / 2, width: length };
  const rotate = `${Math.atan2(to.y - from.y, to.x - from.x)}rad`;
  return <View style={[styles.stroke, place, { backgroundColor: ink[pen], transform: [{ rotate }] }]} />;
});

export function PaintingCanvas({ width, height, style, rubberFunc, penFunc }: Props) {
  const [lines, setLines] = useState(blank);
  const pen = useRef<Pen>('pink');
  const [fingers] = useState(() => {
    let start = { x: 0, y: 0 };
    let last = start;
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: () => true,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant({ nativeEvent: { locationX, locationY } }) {
        start = { x: locationX, y: locationY };
        last = start;
      },
      onPanResponderMove(_, { dx, dy }) {
        const line: Line = [last, { x: start.x + dx, y: start.y + dy }];
        last = line[1];
        const color = pen.current;
        setLines((old) => ({ ...old, [color]: [...old[color], line] }));
      },
    });
  });

  const take = (color: Pen, told?: () => void) => () => {
    told?.();
    pen.current = color;
  };
  return (
    <View style={[styles.page, style]}>
      <View style={styles.buttons}>
        <Button outlined text="黑色" onPress={take('black', rubberFunc)} style={styles.button} />
        <Button outlined text="粉色" onPress={take('pink', penFunc)} style={styles.button} />
        <Button outlined text="重画" onPress={() => setLines(blank)} style={styles.button} />
      </View>
      <View {...fingers.panHandlers} style={[styles.paper, { width, height }]}>
        {(['pink', 'black'] as const).map((color) => (
          <View key={color} style={styles.layer}>
            {lines[color].map((line, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: strokes are only added
              <Stroke key={index} line={line} pen={color} />
            ))}
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center' },
  buttons: { position: 'absolute', top: 70, flexDirection: 'row', gap: 20 },
  button: { width: 50, height: 50, minWidth: 50, paddingHorizontal: 0 },
  paper: {
    marginTop: 200,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: colors.words,
    backgroundColor: colors.page,
    touchAction: 'none',
    userSelect: 'none',
  },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  stroke: { position: 'absolute', height: 1 },
});
