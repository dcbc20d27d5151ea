import { translate } from '../../../i18n/translate';
import { getCity } from '../../../utils/place/getCity';

/** Returns a post's place, like "Berlin·Cafe", or the placeholder when there is none. */
export const placeText = (city: string | undefined, position: string | undefined): string =>
  [city, position]
    .filter((name) => name !== undefined && name !== '')
    .map((name) => getCity(name!))
    .join('·') || translate('cursor').trim();
