import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, Pressable, StyleSheet, Text, View } from 'react-native';
import type { ViewProps } from '../../components/overlay/views';
import { LocalPicture, Picture } from '../../components/Picture';
import { across, colors, row, Style, W } from '../../components/theme';
import { useLatest } from '../../components/useLatest';
import { thousands } from '../../i18n/thousands';
import { translate } from '../../i18n/translate';
import { motion } from '../../platform/motion';
import { diamondsInWords } from '../../services/wallet/amounts';

const { windowWidth, windowHeight } = Style.Constants;
const card = { width: 309 * W, height: 217 * W };
const start = { left: (windowWidth - card.width) / 2, top: (windowHeight - card.height) / 2 };

const to = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, {
    toValue,
    duration: motion.reduced() ? 0 : duration,
    easing: Easing.inOut(Easing.ease),
    useNativeDriver: motion.nativeDriver,
  });

/** Diamonds have arrived: the card pops up, waits for a touch, and flies away to the purse. */
export default function DiamondsArrival({ diamonds, text, close }: ViewProps<'diamondsArrival'>) {
  const [at] = useState(() => ({
    scale: new Animated.Value(0.2),
    opacity: new Animated.Value(0),
    left: new Animated.Value(start.left),
    top: new Animated.Value(start.top),
  }));
  const stage = useRef<'coming' | 'waiting' | 'leaving'>('coming');
  const done = useLatest(close);

  useEffect(() => {
    const entrance = Animated.sequence([
      Animated.parallel([to(at.scale, 1, 320), to(at.opacity, 1, 320)]),
      to(at.scale, 1.1, 40),
      to(at.scale, 0.9, 160),
      to(at.scale, 1, 100),
    ]);
    entrance.start(({ finished }) => {
      if (finished) stage.current = 'waiting';
    });
    return () => {
      entrance.stop();
      for (const value of Object.values(at)) value.stopAnimation();
    };
  }, [at]);

  const leave = () => {
    if (stage.current !== 'waiting') return;
    stage.current = 'leaving';
    Animated.parallel([
      to(at.scale, 0.05, 500),
      to(at.opacity, 0.05, 500),
      to(at.left, windowWidth, 800),
      to(at.top, windowHeight - 100, 650),
    ]).start(({ finished }) => finished && done.current());
  };

  const rotate = at.left.interpolate({
    inputRange: [start.left, (windowWidth * 2) / 3, windowWidth],
    outputRange: ['0deg', '45deg', '45deg'],
    extrapolate: 'clamp',
  });
  return (
    <Pressable
      role="button"
      aria-label={`${text} ${diamondsInWords(diamonds)}. ${translate('iKnow')}`}
      style={styles.window}
      onPress={leave}
    >
      <Animated.View
        style={[
          styles.card,
          {
            opacity: at.opacity,
            transform: [{ translateX: at.left }, { translateY: at.top }, { scale: at.scale }, { rotate }],
          },
        ]}
      >
        <LocalPicture name="diamond_ani_bg" />
        <Text numberOfLines={1} style={styles.title}>
          {text}
        </Text>
        <View style={styles.sum}>
          <Text style={styles.diamonds}>{thousands(diamonds)}</Text>
          <Picture name="diamond_ani_icon" />
        </View>
        <Text style={styles.taken}>{translate('iKnow')}</Text>
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  window: { width: windowWidth, height: windowHeight },
  card: { position: 'absolute', left: 0, top: 0, ...card },
  title: {
    position: 'absolute',
    top: 87 * W,
    left: 20 * W,
    right: 20 * W,
    textAlign: 'center',
    fontSize: 16 * W,
    color: colors.gold,
  },
  sum: { ...row, ...across, top: 115 * W, justifyContent: 'center', gap: 5 },
  taken: {
    position: 'absolute',
    top: card.height + 12 * W,
    alignSelf: 'center',
    paddingVertical: 8 * W,
    paddingHorizontal: 32 * W,
    borderRadius: 20 * W,
    borderWidth: 1,
    borderColor: colors.gold,
    fontSize: 15 * W,
    fontWeight: '600',
    color: colors.gold,
  },
  diamonds: { fontSize: 32 * W, fontWeight: '700', color: colors.goldLight },
});
