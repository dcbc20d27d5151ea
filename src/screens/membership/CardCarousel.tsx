import { useEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Picture, type PictureName } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { Style, W } from '../../components/theme';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import type { CardType, Offers, VipCardOffer } from './offers';

const { windowWidth } = Style.Constants;
const resting = 120;

export const cardPictures: Record<CardType, PictureName> = {
  black: 'activateBlackCard',
  gold: 'activateGoldCard',
  silver: 'activateSilverCard',
};
export const cardNames: Record<CardType, TextKey> = {
  black: 'blackVIP',
  gold: 'goldVip',
  silver: 'silverVip',
};

// Phones stop at whole cards by `snapToInterval`, browsers by these.
const snap = { scrollSnapType: 'x mandatory' } as ViewStyle;
const snapCard = { scrollSnapAlign: 'center' } as ViewStyle;

interface Props {
  offers: Offers;
  /** The one in view. */
  current: VipCardOffer;
  onChange: (offer: VipCardOffer) => void;
  width: number;
  gap: number;
  /** How clearly the cards beside it are seen. */
  beside: number;
  /** What stands on a card. */
  children?: (offer: VipCardOffer) => React.ReactNode;
}

/** Membership cards side by side: one is in view, and a touch on another one brings it there. */
export function CardCarousel({ offers, current, onChange, width, gap, beside, children }: Props) {
  const { list } = offers;
  const scroller = useRef<ScrollView>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [placed, setPlaced] = useState(false);
  const step = (width + gap) * W;
  useEffect(() => () => clearTimeout(timer.current), []);

  const goTo = (index: number, animated: boolean) =>
    scroller.current?.scrollTo({ x: index * step, animated });
  const place = () => {
    goTo(list.indexOf(current), false);
    setPlaced(true);
  };
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const offer = list[Math.round(nativeEvent.contentOffset.x / step)];
    clearTimeout(timer.current);
    timer.current = setTimeout(() => offer && onChange(offer), resting);
  };

  return (
    <ScrollView
      ref={scroller}
      horizontal
      role="radiogroup"
      style={[styles.band, snap, !placed && styles.hidden]}
      contentContainerStyle={{ paddingHorizontal: (windowWidth - step) / 2 }}
      showsHorizontalScrollIndicator={false}
      snapToInterval={step}
      decelerationRate="fast"
      scrollEventThrottle={32}
      onScroll={onScroll}
      onContentSizeChange={() => placed || place()}
      // A page that was covered while it loaded has had no room to scroll in.
      onLayout={place}
    >
      {list.map((offer, index) => (
        <Tap
          key={offer.type}
          role="radio"
          label={translate(cardNames[offer.type])}
          aria-checked={offer === current}
          onPress={() => goTo(index, true)}
          style={[{ width: step, alignItems: 'center' }, snapCard, offer !== current && { opacity: beside }]}
        >
          <View>
            <Picture name={cardPictures[offer.type]} width={width * W} />
            {children?.(offer)}
          </View>
        </Tap>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  band: { width: windowWidth, flexGrow: 0 },
  hidden: { opacity: 0 },
});
