import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Style } from '../../components/theme';
import { debugRecorder } from '../../core/debugRecorder';
import { isYes } from '../../core/enums';
import { createStores } from '../../core/registry';
import { motion } from '../../platform/motion';
import { Moving } from '../../platform/moving';

const { windowWidth, windowHeight } = Style.Constants;
const flakes = Array.from({ length: 20 }, (_, index) => index);
const size = 8;
const [top, bottom] = [-size, windowHeight + size];
const [fastest, slowest] = [10_000, 25_000];
const randomBetween = (from: number, to: number) => Math.round(from + Math.random() * (to - from));

/**
 * Returns a random path and pace for a flake that begins at the height `start`. Slow flakes are small and
 * faint.
 */
function newFall(start = top) {
  const duration = randomBetween(fastest, slowest);
  const slow = (duration - fastest) / (slowest - fastest);
  const [x, end] = [randomBetween(0, windowWidth - size), randomBetween(0, windowWidth - size)];
  // The path runs from `x` at the window's top to `end` at its bottom. A higher start extends it upwards.
  const ahead = (start - top) / (bottom - top);
  return {
    path: { from: { x: x + (end - x) * ahead, y: start }, to: { x: end, y: bottom }, duration },
    look: { opacity: 0.8 - 0.6 * slow, zIndex: 1000 + Math.round(10 * slow) },
    scale: 1.3 - slow,
  };
}

function Snowflake() {
  // At first, each flake begins at another height above the window, so that they don't all appear at once.
  const [{ path, look, scale }, setFall] = useState(() => newFall(-randomBetween(top, bottom)));
  return (
    <Moving path={path} onEnd={() => setFall(newFall())} style={[styles.flake, look]}>
      <Picture name="snow" size={size} style={{ transform: [{ scale }] }} />
    </Moving>
  );
}

/** Snow over every page, when the service switches it on, except where members read and write. */
export const Snowfall = observer(function Snowfall() {
  const snows = isYes(createStores().appStore.backendConfig?.flag_snow) && debugRecorder.isSnowOn;
  if (!snows || motion.reduced()) return null;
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
  flake: { position: 'absolute', width: size, height: size },
});
