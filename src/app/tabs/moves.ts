import { reaction } from 'mobx';
import { useEffect } from 'react';
import { Animated } from 'react-native';
import { useAnimatedValue } from '../../components/motion';
import { type MainTab, MainTabRootFromType } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { motion } from '../../platform/motion';

type Move = Animated.CompositeAnimation;

export const to = (value: Animated.Value, toValue: number, duration: number, delay = 0): Move =>
  Animated.timing(value, { toValue, duration, delay, useNativeDriver: motion.nativeDriver });

export const { sequence, parallel } = Animated;

/** An icon that shrinks for a moment when its tab is pressed. */
export function useBounce() {
  const pressed = useAnimatedValue();
  const scale = pressed.interpolate({ inputRange: [0, 1], outputRange: [1, 0.85] });
  return {
    scale,
    rest: () => pressed.setValue(0),
    bounce: () => sequence([to(pressed, 1, 150), to(pressed, 0, 150)]),
  };
}

interface Moves {
  /** `fromLeft` is true if the previously selected tab lies to the left of this one. */
  select(fromLeft: boolean): Move | undefined;
  leave?(toLeft: boolean): Move | undefined;
}

/** Animates an icon when its tab is selected and when it is left. A new animation stops the previous one. */
export function useMoves(tab: MainTab, moves: Moves): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: `moves` only uses animated values, which stay the same
  useEffect(() => {
    const { appStore } = createStores();
    let running: Move | undefined;
    const stop = reaction(
      () => appStore.mainTabRoute,
      (now) => {
        const chosen = now === tab;
        if (!now || (!chosen && appStore.previousMainTabRoute !== tab)) return;
        const side = chosen ? appStore.getMainTabRootNameFrom(tab) : appStore.getMainTabRootNameTo(tab);
        if (side === MainTabRootFromType.Current) return;
        running?.stop();
        running = moves[chosen ? 'select' : 'leave']?.(side === MainTabRootFromType.Left);
        running?.start();
      },
    );
    return () => {
      stop();
      running?.stop();
    };
  }, [tab]);
}
