import { useState } from 'react';
import { useLoaded } from '../../components/useLoad';
import type { Offers, VipCardOffer } from './offers';

/**
 * Loads the membership cards for sale and manages the selected one. Both are `undefined` until the prices are
 * loaded.
 */
export function useOffers(load: () => Promise<Offers>) {
  const [offers, failed, again] = useLoaded(load, [load]);
  const [chosen, choose] = useState<VipCardOffer>();
  return { offers, current: chosen ?? offers?.list[offers.first], choose, failed, again };
}
