import { ScrollView, View } from 'react-native';
import { Picture, type PictureName } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { W } from '../../components/theme';
import { snapCard, usePages } from '../../components/usePages';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import type { CardType, Offers, VipCardOffer } from './offers';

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

interface Props {
  offers: Offers;
  /** The selected card. */
  current: VipCardOffer;
  onChange: (offer: VipCardOffer) => void;
  width: number;
  gap: number;
  /** The opacity of the cards beside the selected one. */
  beside: number;
  /** Renders the content of a card. */
  children?: (offer: VipCardOffer) => React.ReactNode;
}

/** A carousel of membership cards. A touch on a card selects it. */
export function CardCarousel({ offers: { list }, current, onChange, width, gap, beside, children }: Props) {
  const step = (width + gap) * W;
  const { scroller, turnTo } = usePages(list.indexOf(current), (at) => onChange(list[at]), { width: step });
  return (
    <ScrollView {...scroller} role="radiogroup">
      {list.map((offer, index) => (
        <Tap
          key={offer.type}
          role="radio"
          label={translate(cardNames[offer.type])}
          aria-checked={offer === current}
          onPress={() => turnTo(index)}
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
