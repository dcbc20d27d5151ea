import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, PanResponder } from 'react-native';
import { Style, W } from '../../../components/theme';
import { useLatest } from '../../../components/useLatest';
import type { Judgement } from '../likes';
import { card } from './RecommendCard';

const { windowWidth } = Style.Constants;

/** A card that is dragged further than this is liked, if dragged to the right, or rejected. */
const choiceDistance = windowWidth / 4;
const exitTime = 300;

/**
 * The look of each card in the stack. As the front card leaves, each card moves to the values of the one
 * before it.
 */
const places = [
  { scale: 1, x: 0, opacity: 1 },
  { scale: 0.9, x: 0.05 * card.width + 16 * W, opacity: 0.9 },
  { scale: 0.8, x: 0.1 * card.width + 35 * W, opacity: 0.6 },
  { scale: 0.8, x: 0.1 * card.width + 35 * W, opacity: 0 },
];
export const cardsShown = places.length;

const value = (from: number) => new Animated.Value(from);
const to = (moved: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(moved, { toValue, duration, easing: Easing.linear, useNativeDriver: false });

/** Makes the button of the chosen option bounce. */
const jump = (scale: Animated.Value) =>
  Animated.sequence([0.8, 1.2, 0.9, 1.1, 1].map((size) => to(scale, size, 100)));

/**
 * Animates a stack of cards. `choose` is called as soon as a card is liked or rejected; `drop` when it has
 * left the screen, to remove it from the list.
 */
export function useCardStack(front: string | undefined, choose: (kind: Judgement) => void, drop: () => void) {
  const latest = useLatest({ front, choose, drop });

  const [stack] = useState(() => {
    const x = value(0);
    const y = value(0);
    /** The progress of the cards behind: 0 at rest, 1 when each has reached the next place. */
    const up = value(0);
    const scales: Record<Judgement, Animated.Value> = { like: value(1), unlike: value(1) };
    const stamps: Record<Judgement, Animated.Value> = { like: value(0), unlike: value(0) };
    let removal: Animated.CompositeAnimation | undefined;

    const follow = (dx: number, dy: number) => {
      const part = Math.min(1, (Math.abs(dx) + Math.abs(dy)) / choiceDistance);
      x.setValue(dx);
      y.setValue(dy);
      up.setValue(part);
      for (const [kind, wanted] of [
        ['like', dx > 0],
        ['unlike', dx < 0],
      ] as const) {
        scales[kind].setValue(wanted ? 1 + 0.2 * part : 1);
        stamps[kind].setValue(wanted ? part : 0);
      }
    };
    const rest = () => follow(0, 0);
    const snapBack = () =>
      Animated.parallel(
        [x, y, up, stamps.like, stamps.unlike]
          .map((one) => to(one, 0, 100))
          .concat([scales.like, scales.unlike].map((one) => to(one, 1, 100))),
      ).start();

    const remove = (kind: Judgement) => {
      if (removal || !latest.current.front) return;
      stamps[kind].setValue(1);
      latest.current.choose(kind);
      removal = Animated.parallel([
        jump(scales[kind]),
        to(x, kind === 'like' ? windowWidth : -windowWidth, exitTime),
        to(up, 1, exitTime),
      ]);
      removal.start(() => {
        removal = undefined;
        latest.current.drop();
      });
    };

    const pan = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      // A drag may also begin on a control of the card.
      onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dx) + Math.abs(dy) > 8,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => removal?.stop(),
      onPanResponderMove: (_, { dx, dy }) => latest.current.front && follow(dx, dy),
      onPanResponderRelease: (_, { dx, dy }) => {
        if (!dx || Math.abs(dx) + Math.abs(dy) < choiceDistance) snapBack();
        else remove(dx > 0 ? 'like' : 'unlike');
      },
      onPanResponderTerminate: snapBack,
    });

    const between = (at: number, field: 'scale' | 'x' | 'opacity') =>
      up.interpolate({ inputRange: [0, 1], outputRange: [places[at][field], places[at - 1][field]] });
    const styles = places.map((_, at) =>
      at === 0
        ? { transform: [{ translateX: x }, { translateY: y }] }
        : {
            opacity: between(at, 'opacity'),
            transform: [{ translateX: between(at, 'x') }, { scale: between(at, 'scale') }],
          },
    );
    return { pan: pan.panHandlers, styles, scales, stamps, rest, remove };
  });

  // The next card is in front now. Reset the position before it is painted, or it would flash up where the
  // last card left.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when the card changes, not at each render
  useLayoutEffect(() => stack.rest(), [front]);
  return stack;
}
