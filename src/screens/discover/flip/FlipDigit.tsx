import { memo, useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { useAnimatedValue } from '../../../components/motion';
import { Picture, type PictureName } from '../../../components/Picture';
import { motion } from '../../../platform/motion';

interface Props {
  digit: string;
  /** The position of the card in the countdown, from 1 to 6. */
  place: number;
  size: number;
  /**
   * Uses the golden cards of a countdown with hundredths, whose last digits change too fast to be animated.
   */
  fine: boolean;
  still: boolean;
}

const TURN = 150;

/**
 * A digit on a flipping card: the upper half of the old digit folds down while the lower half of the new one
 * appears. It is memoized, because only one or two of the six digits change each second.
 */
export const FlipDigit = memo(({ digit, place, size, fine, still }: Props) => {
  const [before, setBefore] = useState(digit);
  const shown = useRef(digit);
  const turn = useAnimatedValue(1);

  useEffect(() => {
    if (still || shown.current === digit) return;
    setBefore(shown.current);
    shown.current = digit;
    turn.setValue(0);
    const flip = Animated.timing(turn, {
      toValue: 1,
      duration: motion.reduced() ? 0 : TURN,
      useNativeDriver: motion.nativeDriver,
    });
    flip.start(({ finished }) => finished && setBefore(digit));
    return () => flip.stop();
  }, [digit, still, turn]);

  const old = still ? digit : before;
  const half = (text: string, lower: boolean) => (
    <Half text={text} lower={lower} place={place} size={size} fine={fine} />
  );
  const angle = (from: string, to: string) => ({
    transform: [
      { perspective: 250 },
      { rotateX: turn.interpolate({ inputRange: [0, 1], outputRange: [from, to] }) },
    ],
  });
  return (
    <View style={{ width: 0.86 * size, height: 1.22 * size, marginRight: 0.07 * size }}>
      {half(digit, false)}
      {half(old, true)}
      {old !== digit && (
        <>
          <Animated.View style={[styles.flap, styles.front, angle('0deg', '-180deg')]}>
            {half(old, false)}
          </Animated.View>
          <Animated.View style={[styles.flap, styles.back, angle('180deg', '0deg')]}>
            {half(digit, true)}
          </Animated.View>
        </>
      )}
    </View>
  );
});

interface HalfProps {
  text: string;
  lower: boolean;
  place: number;
  size: number;
  fine: boolean;
}

function Half({ text, lower, place, size, fine }: HalfProps) {
  const name = `${fine ? 'card' : 'rcard'}${place}${lower ? '_1' : ''}` as PictureName;
  const height = 0.61 * size;
  return (
    <View style={[styles.half, { height }]}>
      <Picture name={name} width={0.86 * size} height={height} resizeMode="stretch" style={styles.card} />
      <Text
        style={[
          styles.digit,
          { height: 2 * height, lineHeight: 2 * height, fontSize: 1.07 * size, top: lower ? -height : 0 },
          fine && styles.fine,
        ]}
      >
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  half: { overflow: 'hidden' },
  card: { position: 'absolute' },
  digit: { position: 'absolute', left: 0, right: 0, textAlign: 'center', color: '#FFFFFF' },
  fine: { color: '#2A1E00' },
  flap: { position: 'absolute', left: 0, right: 0, height: '50%', backfaceVisibility: 'hidden' },
  front: { top: 0, transformOrigin: 'bottom' },
  back: { top: '50%', transformOrigin: 'top' },
});
