import { translate } from '../../../i18n/translate';
import { getCity } from '../../../utils/place/getCity';

/** "Berlin·Cafe", or what the field is for. */
export const placeText = (city: string | undefined, position: string | undefined): string =>
  [city, position]
    .filter((name) => name !== undefined && name !== '')
    .map((name) => getCity(name!))
    .join('·') || translate('cursor').trim();
