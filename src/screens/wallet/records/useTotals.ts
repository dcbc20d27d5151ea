import { useCallback } from 'react';
import type { Totals } from '../../../api/rechargeApi';
import { useLoad } from '../../../components/useLoad';
import { createStores } from '../../../core/registry';

/** What the member sent or received in all: the last totals until there are new ones. */
export function useTotals<Kind extends keyof Totals>(kind: Kind): Partial<Totals[Kind]> {
  const { sentGiftsRequestStore: store } = createStores();
  useLoad(useCallback(() => store.getSentTotal(kind), [store, kind]));
  return store.totals[kind] ?? {};
}
