import { useState } from 'react';
import { useLoaded } from '../../components/useLoad';
import { createStores } from '../../core/registry';
import { type Cards, offersOf, type VipCardOffer } from './offers';

/**
 * Loads the offers of membership cards and manages the selected one. `offers` is `undefined` until they have
 * loaded, and changes with the prices.
 */
export function useOffers(cards: Cards) {
  const { appStore } = createStores();
  const [isLoaded, failed, again] = useLoaded(() => appStore.updateBackendConifgWithApi().then(Boolean));
  const [chosen, choose] = useState<VipCardOffer>();
  const offers = isLoaded && appStore.backendConfig ? offersOf(cards, appStore.backendConfig) : undefined;
  const current = offers?.list.find(({ type }) => type === chosen?.type) ?? offers?.list[offers.first];
  return { offers, current, choose, failed, again };
}
