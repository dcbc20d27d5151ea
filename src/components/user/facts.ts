import { translate } from '../../i18n/translate';
import type { UserInfo } from '../../models/user/SelfInfo';
import { getCity } from '../../utils/place/getCity';
import { zodiacPipe } from '../../utils/text/zodiacPipe';

export type Described = Partial<Pick<UserInfo, 'city' | 'zodiac'>> & {
  age?: number | string | null;
  /** -1 hides the place. */
  flag_address?: number;
};

/** Age, place and zodiac sign, as far as they are known and not hidden. */
export function factsOf({ age, city, zodiac, flag_address }: Described): string {
  const place = flag_address === -1 ? translate('setFlagAddress') : city && getCity(city);
  return [
    Number(age) ? `${age}${translate('age2')}  ` : '',
    place ? `${place}  ` : '',
    zodiac ? translate(zodiacPipe(zodiac)) : '',
  ].join('');
}
