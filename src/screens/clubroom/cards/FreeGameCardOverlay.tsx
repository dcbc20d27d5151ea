import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import { useAnimatedValue } from '../../../components/motion';
import type { ViewProps } from '../../../components/overlay/views';
import { LocalPicture, Picture } from '../../../components/Picture';
import { colors, Style, W } from '../../../components/theme';
import type { I18nAssetKey } from '../../../core/asset';
import { eventConfig } from '../../../core/eventConfig';
import { format } from '../../../i18n/format';
import { translate } from '../../../i18n/translate';
import { motion } from '../../../platform/motion';
import { startFreeGame } from '../room/truthOrDare';

const { windowWidth, windowHeight } = Style.Constants;
const panelWidth = windowWidth - 76;
const cardWidth = panelWidth - 67;
const cardHeight = (326 * cardWidth) / 230;
const hidden = -(cardHeight + 120);

const run = (value: Animated.Value, toValue: number, duration: number, delay = 0) =>
  Animated.timing(value, {
    toValue,
    delay,
    duration: motion.reduced() ? 0 : duration,
    easing: Easing.inOut(Easing.quad),
    useNativeDriver: motion.nativeDriver,
  });

/** Offers a free game of truth or dare to the owner of a club. */
export default observer(function FreeGameCardOverlay({ clubId, offer, close }: ViewProps<'freeGame'>) {
  const card = useAnimatedValue(hidden);
  const words = useAnimatedValue();
  const exit = useAnimatedValue();
  const playing = useRef(false);

  useEffect(() => {
    const entry = Animated.sequence([run(card, 0, 667, 233), run(words, 1, 333)]);
    entry.start();
    return () => entry.stop();
  }, [card, words]);

  /** Lets the card of the free game fly to the "+" button, where games are found later. */
  const play = () => {
    if (playing.current) return;
    playing.current = true;
    run(exit, 1, 1000).start(() => {
      startFreeGame(clubId, offer);
      eventConfig.emitChatMoreButtonStartAni();
      close();
    });
  };

  const leaving = {
    transform: [
      {
        translateX: exit.interpolate({
          inputRange: [0.23, 1],
          outputRange: [0, windowWidth / 2 - 6 - 15 * W],
          extrapolate: 'clamp',
        }),
      },
      {
        translateY: exit.interpolate({
          inputRange: [0.23, 1],
          outputRange: [0, windowHeight / 2 - 25],
          extrapolate: 'clamp',
        }),
      },
      { rotate: exit.interpolate({ inputRange: [0, 0.33, 1], outputRange: ['0deg', '0deg', '-18deg'] }) },
      { scale: exit.interpolate({ inputRange: [0, 0.97, 1], outputRange: [1, 0.06, 0] }) },
    ],
  };
  const arriving = {
    transform: [
      { translateY: card },
      { translateX: card.interpolate({ inputRange: [hidden, hidden / 2, 0], outputRange: [50, 50, 0] }) },
      { rotate: card.interpolate({ inputRange: [hidden, 0], outputRange: ['30deg', '0deg'] }) },
    ],
  };
  return (
    <Animated.View style={[styles.panel, leaving]}>
      <Text style={styles.title}>
        {format(translate('youReceivedAFreeTruthOrDareGame'), { money: offer.game_money })}
      </Text>
      <Text style={styles.giver}>{translate('giftFromCorvida')}</Text>
      <Animated.View style={[styles.card, arriving]}>
        <Picture name="adventure_bg" width={cardWidth} height={cardHeight} style={styles.face} />
        <Animated.View style={{ opacity: words }}>
          <View style={styles.heading}>
            <LocalPicture name="adventure_title" width={87 * W} height={53 * W} />
            <Sweep />
          </View>
          <Text numberOfLines={6} style={styles.text}>
            {offer.game_name}
          </Text>
        </Animated.View>
      </Animated.View>
      <Button text={translate('play')} onPress={play} style={styles.play} />
    </Animated.View>
  );
});

const frames = 20;
const sweeps = [1167, 3167];

/** A light that sweeps over the title of the free game twice. */
function Sweep() {
  const [frame, setFrame] = useState(0);
  useEffect(() => {
    if (motion.reduced()) return;
    const steps = sweeps.flatMap((start) =>
      Array.from({ length: frames }, (_, at) => setTimeout(() => setFrame(at + 1), start + 50 * (at + 1))),
    );
    return () => steps.forEach(clearTimeout);
  }, []);
  if (!frame) return null;
  const name = `adventure_linear_${frame}` as I18nAssetKey;
  return <LocalPicture name={name} width={87 * W} height={53 * W} style={StyleSheet.absoluteFill} />;
}

const styles = StyleSheet.create({
  panel: {
    width: panelWidth,
    alignItems: 'center',
    paddingVertical: 25,
    borderRadius: 12 * W,
    overflow: 'hidden',
    backgroundColor: colors.page,
  },
  title: {
    paddingHorizontal: 20 * W,
    fontSize: 20 * W,
    lineHeight: 26 * W,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.words,
  },
  giver: { marginTop: 9, fontSize: 14 * W, color: colors.softWords },
  card: { marginTop: 14, width: cardWidth, height: cardHeight, alignItems: 'center' },
  face: { position: 'absolute' },
  heading: { marginTop: 42, alignSelf: 'center' },
  text: {
    width: cardWidth - 70,
    marginTop: 14 * W,
    fontSize: 16 * W,
    lineHeight: 23 * W,
    textAlign: 'center',
    color: colors.nightWords,
  },
  play: { marginTop: 25, width: panelWidth - 40 },
});
