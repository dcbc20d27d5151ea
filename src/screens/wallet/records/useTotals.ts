import type { Totals } from '../../../api/rechargeApi';
import { useFreshLoad } from '../../../components/useLoad';
import { createStores } from '../../../core/registry';

/**
 * Returns the totals that the member has sent or received, from the last load until a new one succeeds, with
 * its failure.
 */
export function useTotals(
  kind: keyof Totals,
): [totals: Partial<Totals['send'] & Totals['receive']>, ...loading: ReturnType<typeof useFreshLoad>] {
  const { sentGiftsRequestStore: store } = createStores();
  const loading = useFreshLoad(() => store.getSentTotal(kind), [store, kind]);
  return [store.totals[kind] ?? {}, ...loading];
}
