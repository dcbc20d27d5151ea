import { useEffect, useState } from 'react';
import { Animated, Easing, type ImageStyle, StyleSheet, View, type ViewStyle } from 'react-native';
import { useAnimatedValue } from '../../../components/motion';
import type { ViewProps } from '../../../components/overlay/views';
import { Picture, type PictureName } from '../../../components/Picture';
import { RemotePicture } from '../../../components/RemotePicture';
import { Style } from '../../../components/theme';
import { GiftBoxLevel } from '../../../models/gift';
import { motion } from '../../../platform/motion';
import { end, lidOff, shakes, sparkle } from './moments';

const { windowWidth, windowHeight } = Style.Constants;

const boxes: Record<GiftBoxLevel, [base: PictureName, lid: PictureName]> = {
  [GiftBoxLevel.Red]: ['gift_pic_box11', 'gift_pic_box12'],
  [GiftBoxLevel.Gold]: ['gift_pic_box21', 'gift_pic_box22'],
  [GiftBoxLevel.Black]: ['gift_pic_box31', 'gift_pic_box32'],
};

const sparkles: [PictureName, width: number, height: number][] = [
  ['gift_pic_particle1', 71, 62],
  ['gift_pic_particle2', 88, 111],
  ['gift_pic_particle3', 97, 147],
  ['gift_pic_particle4', 91, 104],
  ['gift_pic_particle5', 99, 113],
  ['gift_pic_particle6', 105, 130],
];

/**
 * Returns the animated styles for all parts of an opening gift. They are interpolated from one clock, in
 * milliseconds from the start.
 */
function animatedStyles(clock: Animated.Value) {
  const keyframes = (...stops: [at: number, value: number][]) =>
    clock.interpolate({
      inputRange: stops.map(([at]) => at),
      outputRange: stops.map(([, value]) => value),
      extrapolate: 'clamp',
    });
  const turned = (value: Animated.AnimatedInterpolation<number>) =>
    value.interpolate({ inputRange: [-360, 360], outputRange: ['-360deg', '360deg'] });

  const shaking = shakes();
  const fall = keyframes([0, -(windowHeight / 2 + 180)], [346, 0]);
  const scale = keyframes([808, 0.7], [891, 0.84], [932, 0.91]);
  const vanish = keyframes([932, 1], [1140, 0]);
  return {
    base: {
      opacity: vanish,
      transform: [{ scale }, { translateY: fall }, { rotate: turned(keyframes(...shaking)) }],
    },
    lid: {
      opacity: vanish,
      transform: [
        { scale },
        { translateX: keyframes([lidOff, 0], [932, 100], [1057, windowWidth / 2 + 160]) },
        { translateY: Animated.add(keyframes([lidOff, 0], [932, -130], [1057, -230]), fall) },
        { rotate: turned(keyframes(...shaking, [lidOff, 0], [932, 60], [1057, 80])) },
      ],
    },
    glow: {
      opacity: keyframes([1109, 0], [1484, 1]),
      transform: [
        { scale: keyframes([1109, 0.01], [1484, 1]) },
        { rotate: turned(keyframes([1484, 0], [end, 30])) },
      ],
    },
    gift: {
      opacity: keyframes([1109, 0], [1400, 1]),
      transform: [{ scale: keyframes([1109, 0.3], [1400, 1.43]) }],
    },
    sparkles: sparkles.map((_, at) => {
      const { x, y, seen } = sparkle(at, windowWidth);
      return {
        opacity: keyframes(...seen),
        transform: [{ translateX: keyframes(...x) }, { translateY: keyframes(...y) }],
      };
    }),
  };
}

/**
 * Animates the opening of a gift: the box falls in, shakes and loses its lid, and the gift appears in a glow.
 */
export default function GiftOpenAnimation({ giftPic, type, close }: ViewProps<'giftOpening'>) {
  const clock = useAnimatedValue();
  const [look] = useState(() => animatedStyles(clock));
  useEffect(() => {
    const from = motion.reduced() ? 1500 : 0; // reduced motion: start where the gift already rests
    clock.setValue(from);
    const run = Animated.timing(clock, {
      toValue: end,
      duration: end - from,
      easing: Easing.linear,
      useNativeDriver: motion.nativeDriver,
    });
    run.start(({ finished }) => finished && close());
    return () => run.stop();
  }, [clock, close]);

  const [base, lid] = boxes[type] ?? boxes[GiftBoxLevel.Black];
  const box = [styles.piece, centredBox(190, 234)];
  return (
    <View style={styles.stage} pointerEvents="none">
      <Animated.View style={[...box, styles.low, look.base]}>
        <Picture name={base} width={190} height={166} />
      </Animated.View>
      <Animated.View style={[...box, look.lid]}>
        <Picture name={lid} width={190} height={144} />
      </Animated.View>
      <Animated.View style={[styles.piece, centredBox(276, 276), look.glow]}>
        <Picture name="gift_pic_bg3" width={276} height={276} />
      </Animated.View>
      <Animated.View style={[styles.piece, centredBox(130, 130), look.gift]}>
        {!!giftPic && <RemotePicture uri={giftPic} contentFit="contain" style={styles.gift as ImageStyle} />}
      </Animated.View>
      {sparkles.map(([name, width, height], at) => (
        <Animated.View key={name} style={[styles.piece, centredBox(width, height), look.sparkles[at]]}>
          <Picture name={name} width={width} height={height} />
        </Animated.View>
      ))}
    </View>
  );
}

const centredBox = (width: number, height: number): ViewStyle => ({
  left: (windowWidth - width) / 2,
  top: (windowHeight - height) / 2,
  width,
  height,
});

const styles = StyleSheet.create({
  stage: { width: windowWidth, height: windowHeight, overflow: 'hidden' },
  piece: { position: 'absolute' },
  low: { justifyContent: 'flex-end' },
  gift: { width: 130, height: 130, backgroundColor: 'transparent' },
});
