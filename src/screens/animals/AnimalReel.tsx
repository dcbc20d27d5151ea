import { type Ref, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { Animated, Easing, PanResponder, Pressable, StyleSheet, View } from 'react-native';
import { useAnimatedValue } from '../../components/motion';
import { Picture } from '../../components/Picture';
import { across, centred, touch, W } from '../../components/theme';
import { useLatest } from '../../components/useLatest';
import { translate } from '../../i18n/translate';
import { animals } from '../../models/games/animals';
import { animalName, animalPicture } from './AnimalIconRow';

export interface Reel {
  /** Spins forward until the animal with the index `target` is in the window. */
  spin(target: number): Promise<void>;
  /** Ends a spin immediately, at its target. */
  finish(): void;
}

interface Props {
  ref: Ref<Reel>;
  /** The size of an animal's square cell. */
  viewHeight: number;
  width: number;
  height: number;
  /** Called with the index of the animal that a touch has selected. Without it, the reel can't be touched. */
  onRest?: (position: number) => void;
  /** Called when the member touches the spinning reel. */
  onCatch?: () => void;
}

const count = animals.length;
/**
 * The positions of the cells that a reel renders: the five animals, and two more cells on either side, so
 * that no gap shows while the reel turns.
 */
const strip = [-2, -1, 0, 1, 2, 3, 4, 5, 6];
const wrapped = (place: number) => ((Math.round(place) % count) + count) % count;
/** The speed of a spin, in cells per second. */
const speed = 12;

/** An endless reel of animals. */
export function AnimalReel({ ref, viewHeight, width, height, onRest, onCatch }: Props) {
  const at = useAnimatedValue();
  /** The position of the animal in the reel's window, or of the one that the reel is moving to. */
  const place = useRef(0);
  const spinning = useRef(false);
  /** The animal in the window, for screen readers. */
  const [shown, setShown] = useState(0);

  const glide = (to: number, duration: number, easing = Easing.out(Easing.quad)) =>
    new Promise<void>((done) => {
      place.current = to;
      Animated.timing(at, { toValue: to, duration, easing, useNativeDriver: false }).start(() => done());
    });

  useImperativeHandle(ref, () => ({
    async spin(target) {
      if (spinning.current) return;
      spinning.current = true;
      const from = place.current;
      const to = from + count + ((target - wrapped(from) + count) % count);
      await glide(to, ((to - from) / speed) * 1000, Easing.out(Easing.sin));
      spinning.current = false;
      setShown(target);
    },
    finish() {
      if (!spinning.current) return;
      at.stopAnimation();
      at.setValue(place.current);
    },
  }));

  /** Reports the selected animal immediately, while the reel is still moving to it. */
  const rest = async (to: number) => {
    onRest?.(wrapped(to));
    await glide(to, 200);
    if (place.current === to) setShown(wrapped(to));
  };
  const latest = useLatest({ rest, onCatch });
  const fingers = useMemo(
    () =>
      PanResponder.create({
        onStartShouldSetPanResponderCapture: () => spinning.current,
        onMoveShouldSetPanResponder: (_, { dy }) => Math.abs(dy) > 4,
        onPanResponderTerminationRequest: () => false,
        onPanResponderGrant: () => {
          if (spinning.current) latest.current.onCatch?.();
          else at.stopAnimation();
        },
        onPanResponderMove: (_, { dy }) => at.setValue(place.current - dy / viewHeight),
        onPanResponderRelease: (_, { dy, vy }) =>
          latest.current.rest(Math.round(place.current - dy / viewHeight - vy * 2)),
        onPanResponderTerminate: () => latest.current.rest(place.current),
      }),
    [at, viewHeight],
  );
  const step = (by: 1 | -1) => () => {
    if (!spinning.current) rest(place.current + by);
  };

  const edge = (height - viewHeight) / 2;
  /**
   * The height of the touch areas for the previous and the next animal, whose visible parts may be too small
   * to touch.
   */
  const stepHeight = Math.max(edge, touch);
  return (
    <View
      pointerEvents={onRest ? 'auto' : 'none'}
      style={[styles.window, { width, height }]}
      {...(onRest ? fingers.panHandlers : {})}
    >
      <Animated.View
        style={{
          transform: [
            {
              translateY: Animated.add(
                edge - 2 * viewHeight,
                Animated.multiply(Animated.modulo(at, count), -viewHeight),
              ),
            },
          ],
        }}
      >
        {strip.map((index) => (
          <View key={index} style={[styles.cell, { width, height: viewHeight }]}>
            <Picture name={animalPicture(animals[wrapped(index)])} size={viewHeight - 20 * W} />
          </View>
        ))}
      </Animated.View>
      {onRest && (
        <>
          <View
            accessible
            role="img"
            aria-label={animalName(animals[shown])}
            pointerEvents="none"
            style={[styles.tap, { top: edge, height: viewHeight }]}
          />
          <Pressable
            role="button"
            aria-label={`${translate('next')} ${animalName(animals[wrapped(shown + 1)])}`}
            onPress={step(1)}
            style={[styles.tap, { top: 0, height: stepHeight }]}
          />
          <Pressable
            role="button"
            aria-label={`${translate('next')} ${animalName(animals[wrapped(shown - 1)])}`}
            onPress={step(-1)}
            style={[styles.tap, { bottom: 0, height: stepHeight }]}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  window: { overflow: 'hidden', borderRadius: 12 * W, touchAction: 'none' },
  cell: centred,
  tap: across,
});
