import { useCallback, useState } from 'react';
import { useLoad } from '../../components/useLoad';
import type { Offers, VipCardOffer } from './offers';

/** The cards for sale, and the one in view. Nothing until the prices are known. */
export function useOffers(load: () => Promise<Offers>) {
  const [offers, setOffers] = useState<Offers>();
  const [current, choose] = useState<VipCardOffer>();
  const show = useCallback(async () => {
    const found = await load();
    setOffers(found);
    choose(found.list[found.first]);
  }, [load]);
  const [failed, again] = useLoad(show);
  return { offers, current, choose, failed, again };
}
