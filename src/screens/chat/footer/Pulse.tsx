import type { ReactNode } from 'react';
import { Animated, Easing } from 'react-native';
import { useAnimatedValue } from '../../../components/motion';
import { useChange } from '../../../components/useChange';
import { eventConfig } from '../../../core/eventConfig';
import { motion } from '../../../platform/motion';

const time = 600;
const swelling = { inputRange: [0, 1 / 3, 2 / 3, 1], outputRange: [1, 1.1, 0.84, 1] };

/** Enlarges the "+" button for a moment, when the card of a free game has flown to it. */
export function Pulse({ children }: { children: ReactNode }) {
  const beat = useAnimatedValue();
  useChange(eventConfig, 'chatMoreButtonStartAni', () =>
    Animated.timing(beat, {
      toValue: 1,
      duration: motion.reduced() ? 0 : time,
      easing: Easing.inOut(Easing.ease),
      useNativeDriver: motion.nativeDriver,
    }).start(),
  );
  return (
    <Animated.View style={{ transform: [{ scale: beat.interpolate(swelling) }] }}>{children}</Animated.View>
  );
}
