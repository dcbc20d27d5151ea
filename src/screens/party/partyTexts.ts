import { isolated } from '../../i18n/isolated';
import { inChinese, translate } from '../../i18n/translate';
import { type PartyDetail, type PartyListItem, PartyStatus } from '../../models/party';
import { getCity } from '../../utils/place/getCity';
import { timeInChina } from '../../utils/time/ownTime';
import { TimeUtils } from '../../utils/time/TimeUtils';

type Sized = Pick<PartyListItem, 'name' | 'num'>;

/** Returns a party's name with its size: "Dinner (Max 8 people)", "晚餐(限8人)". */
export const sizedName = ({ name, num }: Sized): string =>
  `${isolated(name)}${inChinese() ? '' : ' '}(${translate('limit')}${num}${translate('people')})`;

export const placeOf = ({ city, location }: Pick<PartyDetail, 'city' | 'location'>): string =>
  [city && getCity(city), location].filter(Boolean).join('·');

/** Returns the start of a party, "Jan 7 at 02:06AM (15:06 in China)", or its state, such as "In progress". */
export function startOf({
  appoint_time,
  status,
}: Pick<PartyListItem, 'appoint_time'> & { status?: PartyStatus }): string {
  const isShown = appoint_time !== 0 && status !== PartyStatus.Started && status !== PartyStatus.Ended;
  return TimeUtils.getTime(appoint_time, status) + (isShown ? timeInChina(appoint_time * 1000) : '');
}

const arrivals = ['fifteenMinutesEarly', 'onTime', 'fifteenMinutesLate'] as const;

/** Returns the place and time of a party: "Shanghai·Long Bar | In progress". */
export const placeAndTime = (party: PartyListItem | PartyDetail): string =>
  [placeOf(party), startOf(party)].filter(Boolean).join(' | ');

/** The choices of when a guest arrives. The service numbers them from 1. */
export const arrivalTexts = (): string[] => arrivals.map((key) => translate(key));
