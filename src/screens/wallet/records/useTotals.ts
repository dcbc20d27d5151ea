import type { Totals } from '../../../api/rechargeApi';
import { useFreshLoad } from '../../../components/useLoad';
import { createStores } from '../../../core/registry';

/** What the member sent or received in all: the last totals until there are new ones, and why there are none. */
export function useTotals(
  kind: keyof Totals,
): [totals: Partial<Totals['send'] & Totals['receive']>, ...loading: ReturnType<typeof useFreshLoad>] {
  const { sentGiftsRequestStore: store } = createStores();
  const loading = useFreshLoad(() => store.getSentTotal(kind), [store, kind]);
  return [store.totals[kind] ?? {}, ...loading];
}
