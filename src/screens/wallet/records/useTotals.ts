import type { Totals } from '../../../api/rechargeApi';
import { useFreshLoad } from '../../../components/useLoad';
import { createStores } from '../../../core/registry';

/**
 * Loads the totals of the gifts and red packets that the member has sent or received. The old totals stay
 * until a load succeeds.
 */
export function useTotals(
  kind: keyof Totals,
): [totals: Partial<Totals['send'] & Totals['receive']>, ...loading: ReturnType<typeof useFreshLoad>] {
  const { sentGiftsRequestStore: store } = createStores();
  const loading = useFreshLoad(() => store.getSentTotal(kind), [store, kind]);
  return [store.totals[kind] ?? {}, ...loading];
}
