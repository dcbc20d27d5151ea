import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Style } from '../../components/theme';
import { createStores } from '../../core/registry';
import { motion } from '../../platform/motion';
import type { RainIcon } from '../../services/world/keywordUtil';

const { windowWidth, windowHeight } = Style.Constants;
const drops = Array.from({ length: 26 }, (_, index) => index);
const interval = 200;
const [shortest, longest] = [4000, 6000];
const edge = 45;

const random = (from: number, to: number) => Math.round(from + Math.random() * (to - from));

/**
 * An animation of falling icons, played once for each new list. It starts when the app is in the foreground,
 * and ends when the app goes to the background. With reduced motion, nothing is shown.
 */
export const IconRain = observer(({ icons }: { icons: RainIcon[] }) => {
  const [rain, setRain] = useState({ icons, round: 0, isOver: false });
  if (rain.icons !== icons) setRain({ icons, round: rain.round + 1, isOver: false });
  const isSeen = createStores().appStore.appState === 'active';
  const falls = icons.length > 0 && !rain.isOver && isSeen && !motion.reduced();
  useEffect(() => {
    if (!falls) return;
    const end = () => setRain((now) => (now.icons === icons ? { ...now, isOver: true } : now));
    const timer = setTimeout(end, drops.length * interval + longest);
    return () => {
      clearTimeout(timer);
      end();
    };
  }, [falls, icons]);
  if (!falls) return null;
  return (
    <View key={rain.round} pointerEvents="none" aria-hidden style={styles.sky}>
      {drops.map((index) => (
        <FallingIcon key={index} icon={icons[index % icons.length]} index={index} />
      ))}
    </View>
  );
});

function FallingIcon({ icon, index }: { icon: RainIcon; index: number }) {
  const [{ value, time, from, to }] = useState(() => ({
    value: new Animated.Value(0),
    time: random(shortest, longest),
    from: random(0, windowWidth - 22),
    to: random(0, windowWidth - 22),
  }));
  useEffect(() => {
    const fall = Animated.timing(value, {
      toValue: 1,
      duration: time,
      delay: index * interval,
      easing: Easing.linear,
      useNativeDriver: motion.nativeDriver,
    });
    fall.start();
    return () => fall.stop();
  }, [value, time, index]);
  const between = (start: number, end: number) =>
    value.interpolate({ inputRange: [0, 1], outputRange: [start, end] });
  const slowness = (time - shortest) / (longest - shortest);
  return (
    <Animated.View
      style={[
        styles.drop,
        {
          zIndex: Math.round(10 * slowness),
          transform: [
            { translateX: between(from, to) },
            { translateY: between(-edge, windowHeight + edge) },
            { scale: 1.3 - 0.3 * slowness }, // faster icons are larger, as if they were nearer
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
