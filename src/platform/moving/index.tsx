import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import type { MovingProps } from './types';

/** Moves its children on the native thread, which is smooth however busy the app's code is. */
export function Moving({ path, onEnd, style, children }: MovingProps) {
  const [progress] = useState(() => new Animated.Value(0));
  const { from, to, duration, repeat } = path;

  // biome-ignore lint/correctness/useExhaustiveDependencies: the animation restarts only for another path
  useEffect(() => {
    progress.setValue(0);
    const easing = Easing.linear;
    const once = Animated.timing(progress, {
      toValue: 1,
      duration,
      easing,
      useNativeDriver: true,
      isInteraction: false,
    });
    const run = repeat ? Animated.loop(once) : once;
    run.start(({ finished }) => finished && onEnd?.());
    return () => run.stop();
  }, [path]);

  const between = <T extends number | string>(start: T, end: T) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [start, end] as number[] | string[] });
  const transform = [
    { translateX: between(from.x ?? 0, to.x ?? 0) },
    { translateY: between(from.y ?? 0, to.y ?? 0) },
    { rotate: between(`${from.turn ?? 0}deg`, `${to.turn ?? 0}deg`) },
  ];
  return <Animated.View style={[style, { transform }]}>{children}</Animated.View>;
}
