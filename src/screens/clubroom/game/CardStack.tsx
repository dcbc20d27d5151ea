import { type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Easing, PanResponder, StyleSheet, View } from 'react-native';
import type { GameCard } from '../../../api/clubApi';
import { Style } from '../../../components/theme';
import { useChange } from '../../../components/useChange';
import { useLatest } from '../../../components/useLatest';
import { createStores } from '../../../core/registry';
import type { AdventureGameTypeEnum } from '../../../models/club/adventureGame';
import { motion } from '../../../platform/motion';
import { ClubGameCard, cardSize } from './ClubGameCard';

/** A card that is dragged further than this leaves the stack. */
const threshold = cardSize.width / 3;
const away = Style.Constants.windowWidth;
const shown = 5;

/**
 * The offset and rotation of each card below the top one. When the top card leaves, each card moves to the
 * values of the card above it.
 */
const drops = [0, 4, 8, 12, 12];
const tilts = [0, 0, 1.5, 0, 0];

export interface CardStackHandle {
  /** Removes the top card to the left, and then calls `then`. */
  discard(then: () => void): void;
}

interface Props {
  type: AdventureGameTypeEnum;
  cards: GameCard[];
  onDiscard: () => void;
  ref: Ref<CardStackHandle>;
}

/** A stack of cards that can be swiped away to either side. One animated value moves all of them. */
export function CardStack({ type, cards, onDiscard, ref }: Props) {
  const [pan] = useState(() => new Animated.ValueXY());
  /** The callback for the end of the top card's exit; `undefined` while no card is leaving. */
  const leaving = useRef<() => void>(undefined);
  const latest = useLatest(onDiscard);

  const go = (x: number, y: number, duration: number, then?: () => void) =>
    Animated.timing(pan, {
      toValue: { x, y },
      duration: motion.reduced() ? 0 : duration,
      easing: Easing.out(Easing.quad),
      useNativeDriver: false, // gestures set the same value from JavaScript
    }).start(() => then?.());

  /**
   * Throws the top card off the stack, and then calls `then`. If a card is leaving already, `then` replaces
   * that card's callback, so that no second card is discarded.
   */
  const throwOut = (x: number, y: number, duration: number, then: () => void) => {
    const isFlying = leaving.current !== undefined;
    leaving.current = then;
    if (!isFlying) go(x, y, duration, () => leaving.current?.());
  };
  useImperativeHandle(ref, () => ({ discard: (then) => throwOut(-away, 0, 300, then) }));

  // Reset the position of the top card only when the next card is on top. Earlier, the old card would flash
  // up again.
  const top = `${type} ${cards[0]?.id}`;
  // biome-ignore lint/correctness/useExhaustiveDependencies: reset for each new card on top
  useLayoutEffect(() => {
    leaving.current = undefined;
    pan.setValue({ x: 0, y: 0 });
  }, [pan, top, cards.length]);

  useChange(createStores().appStore, 'appState', (state) => {
    if (state === 'background' && !leaving.current) pan.setValue({ x: 0, y: 0 });
  });

  const [drag] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) => !leaving.current && Math.abs(dx) + Math.abs(dy) > 6,
      onPanResponderTerminationRequest: () => false,
      onPanResponderMove: (_, { dx, dy }) => {
        if (!leaving.current) pan.setValue({ x: dx, y: dy });
      },
      onPanResponderRelease: (_, { dx, dy }) => {
        if (leaving.current) return;
        if (Math.abs(dx) < threshold) go(0, 0, 100);
        else throwOut(Math.sign(dx) * away, dy, 400, () => latest.current());
      },
      onPanResponderTerminate: () => {
        if (!leaving.current) go(0, 0, 100);
      },
    }),
  );

  const along = (left: number, rest: number, right = left) =>
    pan.x.interpolate({
      inputRange: [-threshold, 0, threshold],
      outputRange: [left, rest, right],
      extrapolate: 'clamp',
    });
  const turned = (...ends: Parameters<typeof along>) =>
    along(...ends).interpolate({ inputRange: [-360, 360], outputRange: ['-360deg', '360deg'] });

  return (
    <View {...drag.panHandlers} style={styles.stack}>
      {cards
        .slice(0, shown)
        .map((card, at) => (
          <Animated.View
            key={`${type} ${card.id}`}
            style={[
              styles.card,
              {
                zIndex: shown - at,
                transform: at
                  ? [
                      { translateY: along(at === shown - 1 ? drops[at] : drops[at] - 4, drops[at]) },
                      { rotate: turned(tilts[at - 1], tilts[at]) },
                    ]
                  : [...pan.getTranslateTransform(), { rotate: turned(-20, 0, 20) }],
              },
            ]}
          >
            <ClubGameCard type={type} content={card.content} isTop={at === 0} />
          </Animated.View>
        ))
        .reverse()}
    </View>
  );
}

const styles = StyleSheet.create({
  stack: { ...cardSize, alignSelf: 'center', touchAction: 'none' },
  card: { position: 'absolute', top: 0, left: 0 },
});
