import { useEffect, useState } from 'react';
import type { Offers, VipCardOffer } from './offers';

/** The cards for sale, and the one in view. Nothing until the prices are known. */
export function useOffers(load: () => Promise<Offers>, onFailure?: () => void) {
  const [state, setState] = useState<{ offers?: Offers; current?: VipCardOffer; loading: boolean }>({
    loading: true,
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each visit asks for the prices once
  useEffect(() => {
    load().then(
      (offers) => setState({ offers, current: offers.list[offers.first], loading: false }),
      () => {
        setState({ loading: false });
        onFailure?.();
      },
    );
  }, []);
  return { ...state, choose: (current: VipCardOffer) => setState((old) => ({ ...old, current })) };
}
