import { useState } from 'react';
import { useLoaded } from '../../components/useLoad';
import type { Offers, VipCardOffer } from './offers';

/** The cards for sale, and the one in view. Nothing until the prices are known. */
export function useOffers(load: () => Promise<Offers>) {
  const [offers, failed, again] = useLoaded(load, [load]);
  const [chosen, choose] = useState<VipCardOffer>();
  return { offers, current: chosen ?? offers?.list[offers.first], choose, failed, again };
}
