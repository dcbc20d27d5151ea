import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useAnimatedValue } from '../../../components/motion';
import type { Rect } from '../../../components/overlay/layer';
import { Picture } from '../../../components/Picture';
import { useOnOpen } from '../../../components/useOnOpen';
import { motion } from '../../../platform/motion';
import { after } from '../../../utils/after';

const most = 35;
const apart = 100;
const life = 800;
const heart = { width: 61, height: 51 };

const around = (reach: number) => Math.round((Math.random() * 2 - 1) * reach);

interface Props {
  from: Rect;
  likes: number;
  onEnd: () => void;
}

/** Hearts that rise from the touched heart one after the other: one for each like, up to a limit. */
export function FlyingHearts({ from, likes, onEnd }: Props) {
  const count = motion.reduced() ? 1 : likes < 99 ? likes : most;
  useOnOpen(() => after((count - 1) * apart + life + apart, onEnd));
  const at = {
    left: from.x + (from.width - heart.width) / 2,
    top: from.y - heart.height / 2,
  };
  return (
    <View style={StyleSheet.absoluteFill} pointerEvents="none" aria-hidden>
      <View style={[styles.hearts, at]}>
        {Array.from({ length: count }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the hearts never change places
          <Heart key={index} delay={index * apart} />
        ))}
      </View>
    </View>
  );
}

function Heart({ delay }: { delay: number }) {
  const time = useAnimatedValue();
  const [place] = useState(() => [
    { translateX: around(15) },
    { translateY: around(10) },
    { rotate: `${around(30)}deg` },
  ]);
  useEffect(() => {
    const flight = Animated.timing(time, {
      toValue: 1,
      delay,
      duration: life,
      easing: Easing.linear,
      useNativeDriver: motion.nativeDriver,
      isInteraction: false,
    });
    flight.start();
    return () => flight.stop();
  }, [time, delay]);
  const opacity = time.interpolate({ inputRange: [0, 0.001, 0.375, 1], outputRange: [0, 1, 1, 0] });
  const scale = time.interpolate({ inputRange: [0, 0.25, 0.375, 1], outputRange: [1.1, 0.9, 1, 2] });
  return (
    <Animated.View style={[styles.heart, { opacity, transform: [...place, { scale }] }]}>
      <Picture name="gold_heart" {...heart} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  hearts: { position: 'absolute', ...heart },
  heart: { position: 'absolute' },
});
