import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Style } from '../../components/theme';
import { motion } from '../../platform/motion';
import type { RainIcon } from '../../utils/rainIcons';

const { windowWidth, windowHeight } = Style.Constants;
const drops = Array.from({ length: 26 }, (_, index) => index);
const apart = 200;
const edge = 45;

const random = (from: number, to: number) => Math.round(from + Math.random() * (to - from));

/** Icons fall over the page, once for each new list. Whoever asked his phone for less movement sees none. */
export function IconRain({ icons }: { icons: RainIcon[] }) {
  const [rain, setRain] = useState({ icons, round: 0 });
  useEffect(() => setRain(({ round }) => ({ icons, round: round + 1 })), [icons]);
  if (!rain.icons.length || motion.reduced()) return null;
  return (
    <View pointerEvents="none" aria-hidden style={styles.sky}>
      {drops.map((index) => (
        <Drop key={`${rain.round}-${index}`} icon={rain.icons[index % rain.icons.length]} index={index} />
      ))}
    </View>
  );
}

function Drop({ icon, index }: { icon: RainIcon; index: number }) {
  const [{ value, time, from, to }] = useState(() => ({
    value: new Animated.Value(0),
    time: random(4000, 6000),
    from: random(0, windowWidth - 22),
    to: random(0, windowWidth - 22),
  }));
  useEffect(() => {
    const fall = Animated.timing(value, {
      toValue: 1,
      duration: time,
      delay: index * apart,
      easing: Easing.linear,
      useNativeDriver: motion.nativeDriver,
    });
    fall.start();
    return () => fall.stop();
  }, [value, time, index]);
  const between = (start: number, end: number) =>
    value.interpolate({ inputRange: [0, 1], outputRange: [start, end] });
  return (
    <Animated.View
      style={[
        styles.drop,
        {
          transform: [
            { translateX: between(from, to) },
            { translateY: between(-edge, windowHeight + edge) },
            { scale: 1.3 - (0.3 * (time - 4000)) / 2000 }, // the fast ones are near
          ],
        },
      ]}
    >
      {'text' in icon ? <Text style={styles.text}>{icon.text}</Text> : <Picture name={icon.picture} />}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  sky: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  drop: { position: 'absolute', top: 0, left: 0 },
  text: { fontSize: 25 },
});
