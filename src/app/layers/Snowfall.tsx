import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { Style } from '../../components/theme';
import { debugRecorder } from '../../core/debugRecorder';
import { createStores } from '../../core/registry';

const { windowWidth, windowHeight } = Style.Constants;
const flakes = Array.from({ length: 20 }, (_, index) => index);
const size = 8;
const [fastest, slowest] = [10_000, 25_000];
const between = (from: number, to: number) => from + Math.random() * (to - from);

/** Each fall has its own pace; the slow ones are small, faint and far away. */
function newFall() {
  const duration = between(fastest, slowest);
  const far = (duration - fastest) / (slowest - fastest);
  const x = () => between(0, windowWidth - size);
  return { duration, scale: 1.3 - far, opacity: 0.8 - 0.6 * far, startX: x(), endX: x() };
}

function Snowflake() {
  const y = useRef(new Animated.Value(-between(0, windowHeight))).current;
  const fall = useRef(newFall()).current;

  useEffect(() => {
    let falling = true;
    const down = () => {
      const toValue = windowHeight + size;
      Animated.timing(y, {
        toValue,
        duration: fall.duration,
        easing: Easing.linear,
        useNativeDriver: true,
      }).start(({ finished }) => {
        if (!finished || !falling) return;
        y.setValue(-size);
        down();
      });
    };
    down();
    return () => {
      falling = false;
      y.stopAnimation();
    };
  }, [y, fall]);

  const translateX = y.interpolate({
    inputRange: [-size, windowHeight + size],
    outputRange: [fall.startX, fall.endX],
  });
  const { opacity, scale } = fall;
  return (
    <Animated.View
      style={[styles.flake, { opacity, transform: [{ translateX }, { translateY: y }, { scale }] }]}
    />
  );
}

/** When the service says so, it snows over every page but those where one reads and writes. */
export const Snowfall = observer(function Snowfall() {
  const snows = Number(createStores().appStore.backendConfig?.flag_snow) === 1 && debugRecorder.isSnowOn;
  if (!snows) return null;
  return (
    <View aria-hidden style={styles.sky}>
      {flakes.map((index) => (
        <Snowflake key={index} />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  sky: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  flake: {
    position: 'absolute',
    width: size,
    height: size,
    borderRadius: size / 2,
    backgroundColor: 'white',
  },
});
