import { type PurchaseRecord, rechargeApi } from '../../api/rechargeApi';
import { PagedList } from '../paging/PagedList';

/** What the member bought diamonds for. */
export class PurchaseHistoryStore {
  readonly purchases = new PagedList<PurchaseRecord>({
    load: ({ pos, limit }) => rechargeApi.getRechargeList(pos, limit),
    firstMayBeShort: true,
  });
}
