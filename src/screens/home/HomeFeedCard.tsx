import { CardFrame, CardPicture, type CardProps } from './CardFrame';
import { FilmCard } from './FilmCard';

/** One member over the whole window: a film, or a picture. */
export const HomeFeedCard = (props: CardProps) =>
  props.card.certify_video?.video ? (
    <FilmCard {...props} />
  ) : (
    <CardFrame {...props} picture={<CardPicture uri={props.card.avatar} />} />
  );
