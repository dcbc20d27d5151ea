import { useState } from 'react';
import { Animated, PanResponder, StyleSheet, View } from 'react-native';
import { colors, Style } from '../../../components/theme';

const { windowWidth, windowHeight } = Style.Constants;
const box = { width: 100, height: 200 };
/** The distance between the corners in which the box can rest. After half of it, the box changes sides. */
const way = { x: windowWidth - box.width, y: windowHeight - box.height };

const sideAfter = (side: number, moved: number, length: number) =>
  Math.abs(moved) >= length / 2 ? length - side : side;

/** A box that rests in one of the four corners. */
export default function DragDemo() {
  const [{ at, panHandlers }] = useState(() => {
    const at = new Animated.ValueXY({ x: 0, y: 0 });
    let corner = { x: 0, y: 0 };
    const release = (_: unknown, { dx, dy }: { dx: number; dy: number }) => {
      corner = { x: sideAfter(corner.x, dx, way.x), y: sideAfter(corner.y, dy, way.y) };
      Animated.timing(at, { toValue: corner, duration: 300, useNativeDriver: false }).start();
    };
    const { panHandlers } = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderMove: (_, { dx, dy }) => at.setValue({ x: corner.x + dx, y: corner.y + dy }),
      onPanResponderRelease: release,
      onPanResponderTerminate: release,
    });
    return { at, panHandlers };
  });
  return (
    <View style={styles.page}>
      <Animated.View {...panHandlers} style={[styles.box, { transform: at.getTranslateTransform() }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  box: { ...box, backgroundColor: 'red', touchAction: 'none', userSelect: 'none' },
});
