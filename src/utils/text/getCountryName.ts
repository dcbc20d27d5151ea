import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';

const countries: Record<string, TextKey> = {
  '+86': 'china',
  '+886': 'taiwan',
  '+852': 'hongkong',
  '+853': 'macao',
  '+1': 'usa',
  '+60': 'malaysia',
  '+855': 'cambodia',
  '+65': 'singapore',
};

export const areaCodes = Object.keys(countries);

/** The country of a phone area code; China for an unknown code. */
export const getCountryName = (areaCode: string): string => translate(countries[areaCode] ?? 'china');
