/** Animations for the whole UI kit. `move` takes no time if the device is set to reduce motion. */
import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { motion } from '../platform/motion';

const common = { useNativeDriver: motion.nativeDriver, isInteraction: false };

/** An animated value that lasts as long as its component. */
export const useAnimatedValue = (start = 0): Animated.Value => useState(() => new Animated.Value(start))[0];

/** Animates a value; `then` runs unless another animation has taken over. */
export function move(value: Animated.Value, toValue: number, duration: number, then?: () => void): void {
  Animated.timing(value, {
    ...common,
    toValue,
    duration: motion.reduced() ? 0 : duration,
    easing: toValue ? Easing.out(Easing.cubic) : Easing.in(Easing.quad),
  }).start(({ finished }) => finished && then?.());
}

/** Runs from 0 to 1, evenly, again and again while its component is shown. */
export function useLoop(duration: number): Animated.Value {
  const value = useAnimatedValue();
  useEffect(() => {
    const loop = Animated.loop(
      Animated.timing(value, { ...common, toValue: 1, duration, easing: Easing.linear }),
    );
    loop.start();
    return () => loop.stop();
  }, [value, duration]);
  return value;
}
