import { inChinese, translate } from '../../i18n/translate';
import type { PartyDetail, PartyListItem } from '../../models/party';
import { getCity } from '../../utils/place/getCity';
import { TimeUtils } from '../../utils/time/TimeUtils';

type Sized = Pick<PartyListItem, 'name' | 'num'>;

/** "Dinner (Max 8 people)", "晚餐(限8人)". */
export const sizedName = ({ name, num }: Sized): string =>
  `${name}${inChinese() ? '' : ' '}(${translate('limit')}${num}${translate('people')})`;

export const placeOf = ({ city, location }: Pick<PartyDetail, 'city' | 'location'>): string =>
  [city && getCity(city), location].filter(Boolean).join('·');

const arrivals = ['fifteenMinutesEarly', 'onTime', 'fifteenMinutesLate'] as const;

/** "Shanghai·Long Bar | In progress". */
export const placeAndTime = (party: PartyListItem): string =>
  [placeOf(party), TimeUtils.getTime(party.appoint_time, party.status)].filter(Boolean).join(' | ');

/** The choices of when a guest arrives. The service numbers them from 1. */
export const arrivalTexts = (): string[] => arrivals.map((key) => translate(key));
