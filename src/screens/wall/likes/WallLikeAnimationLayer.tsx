import { observer } from 'mobx-react-lite';
import { memo, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useAnimatedValue } from '../../../components/motion';
import { Picture, type PictureName } from '../../../components/Picture';
import { Style, W } from '../../../components/theme';
import { useOnOpen } from '../../../components/useOnOpen';
import { motion } from '../../../platform/motion';
import type { Point } from '../../../platform/window/types';
import { getEmojiList } from '../../../utils/emoji/emoji';

const { windowWidth, windowHeight } = Style.Constants;
const digit = 23;
/** A place off the screen, where the pictures of all digits are rendered in advance. */
const nowhere = { x: 0, y: -1000 };

/** An emoji that is flying. */
export interface Flight {
  id: number;
  from: Point;
}

interface Props {
  animation: {
    from: Point;
    likes: number | undefined;
    flights: readonly Flight[];
    land(flight: Flight): void;
  };
  /** Called when the animation layer is closed or its page is unmounted. */
  onGone: () => void;
}

export const WallLikeAnimationLayer = observer(({ animation, onGone }: Props) => {
  const { from, likes, flights, land } = animation;
  useEffect(() => onGone, [onGone]);
  return (
    <View style={StyleSheet.absoluteFill} pointerEvents="none" aria-hidden>
      {!motion.reduced() &&
        flights.map((flight) => <WallLikeEmoji key={flight.id} flight={flight} onLand={land} />)}
      {likes !== undefined && <LikeNumber from={from} likes={String(likes)} />}
      <LikeNumber from={nowhere} likes="1234567890" />
    </View>
  );
});

const LikeNumber = memo(({ from, likes }: { from: Point; likes: string }) => (
  <View style={[styles.number, { left: from.x - (digit * likes.length + 10) * W, top: from.y - 60 * W }]}>
    <Picture name="praise_x" height={44 * W} />
    {[...likes].map((one, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a digit is identified by its place
      <Picture key={place} name={`praise_${one}` as PictureName} height={44 * W} style={styles.digit} />
    ))}
  </View>
));

const faces = getEmojiList().flat().slice(0, 36);
const between = (low: number, high: number) => low + Math.random() * (high - low);
const times = [0, 0.25, 0.5, 0.75, 1];

/** Returns a random emoji and its random path, a curve that mostly leads to the left. */
function newFlight() {
  const angle = between(Math.PI / 6, (10 * Math.PI) / 9);
  const near = 0.4 * windowWidth;
  const far = Math.min(
    (0.8 * windowWidth) / Math.abs(Math.sin(angle)),
    windowHeight,
    windowHeight / Math.abs(Math.cos(angle)),
  );
  const distance = near + (far - near) * Math.sin(Math.random());
  const rise = distance * Math.cos(angle);
  const fall = rise < 0 ? Math.max(-0.7 * rise, 20) : Math.max(0.2 * rise, 15);
  return {
    face: faces[Math.floor(Math.random() * faces.length)],
    duration: between(500, 1000),
    x: -distance * Math.sin(angle),
    y: times.map((time) => rise * time + fall * time ** 2),
  };
}

const WallLikeEmoji = memo(({ flight, onLand }: { flight: Flight; onLand: (flight: Flight) => void }) => {
  const [{ face, duration, x, y }] = useState(newFlight);
  const time = useAnimatedValue();
  useOnOpen(() => {
    const moving = Animated.timing(time, {
      toValue: 1,
      duration,
      easing: Easing.linear,
      useNativeDriver: motion.nativeDriver,
      isInteraction: false,
    });
    moving.start(({ finished }) => finished && onLand(flight));
    return () => moving.stop();
  });
  return (
    <Animated.Text
      style={[
        styles.emoji,
        {
          left: flight.from.x,
          top: flight.from.y,
          opacity: time.interpolate({ inputRange: [0, 0.05, 0.051, 0.6, 1], outputRange: [0, 0, 1, 1, 0] }),
          transform: [
            { translateX: time.interpolate({ inputRange: [0, 1], outputRange: [0, x] }) },
            { translateY: time.interpolate({ inputRange: times, outputRange: y }) },
          ],
        },
      ]}
    >
      {face}
    </Animated.Text>
  );
});

const styles = StyleSheet.create({
  number: { position: 'absolute', flexDirection: 'row' },
  digit: { marginHorizontal: -2.5 * W },
  emoji: { position: 'absolute', fontSize: 36 * W },
});
