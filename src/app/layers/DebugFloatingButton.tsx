import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { Animated, PanResponder, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { colors, Style } from '../../components/theme';
import { useLatest } from '../../components/useLatest';
import { debugRecorder } from '../../core/debugRecorder';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { snapped } from './snapped';

const { windowWidth, windowHeight } = Style.Constants;
/** A touch that moves by no more than so many points is a tap: no finger is ever quite still. */
const still = 1.5;

const withoutButton = new Set([
  'DebugScreen',
  'FetchDetailScreen',
  'SocketDetailScreen',
  'UpdateDetailScreen',
  'PushDetailScreen',
  'FetchHistoryScreen',
  'SocketHistoryScreen',
  'PushHistoryScreen',
]);

interface Props {
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Lets a finger drag the floating button. A touch that doesn't move is a tap. */
function useFloating(onPress: Props['onPress']) {
  const press = useLatest(onPress);
  const [floating] = useState(() => {
    // The button's distances from the right and the bottom edge of the window.
    const place = new Animated.ValueXY({ x: windowWidth - 100, y: 200 });
    let from = { x: 0, y: 0 };
    let first: { dx: number; dy: number } | undefined;
    let isTap = true;
    let isOneFinger = true;

    const end = () => {
      if (!isOneFinger) return;
      if (isTap) return press.current?.();
      place.stopAnimation((now) => {
        const toValue = snapped(now, { width: windowWidth, height: windowHeight });
        Animated.timing(place, { toValue, duration: 150, useNativeDriver: false }).start();
      });
    };
    const { panHandlers } = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: () => true,
      onPanResponderGrant() {
        first = undefined;
        isTap = true;
        isOneFinger = true;
        place.stopAnimation((now) => {
          from = now;
        });
      },
      onPanResponderStart(_, { numberActiveTouches }) {
        if (numberActiveTouches > 1) isOneFinger = false;
      },
      onPanResponderMove(_, { dx, dy, numberActiveTouches }) {
        if (numberActiveTouches > 1) isOneFinger = false;
        if (!isOneFinger) return;
        first ??= { dx, dy };
        isTap = Math.hypot(dx - first.dx, dy - first.dy) <= still;
        if (!isTap) place.setValue({ x: from.x - dx, y: from.y - dy });
      },
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
    });
    return { panHandlers, at: { right: place.x, bottom: place.y } };
  });
  return floating;
}

/** A button that floats over all pages but those in `withoutButton`, while `debugRecorder` records. */
export const DebugFloatingButton = observer(({ onPress, style, children }: Props) => {
  const { panHandlers, at } = useFloating(onPress);
  const { route } = createStores().appStore;
  if (!debugRecorder.isRecord || (route && withoutButton.has(route.current))) return null;
  return (
    <Animated.View {...panHandlers} accessible role="button" style={[styles.button, style, at]}>
      {children}
    </Animated.View>
  );
});

/** The button that opens the developer tools. */
export default function DebugLayer() {
  return (
    <DebugFloatingButton style={styles.yellow} onPress={() => ui.open('DebugScreen')}>
      <Text style={styles.text}>Debug</Text>
    </DebugFloatingButton>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    width: 80,
    height: 32,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#e60012',
    userSelect: 'none',
    touchAction: 'none',
  },
  yellow: { backgroundColor: '#ffdb08' },
  text: { color: colors.words },
});
