import { type PurchaseRecord, rechargeApi } from '../../api/rechargeApi';
import { recordList } from '../paging/recordList';

/** What the member bought diamonds for. */
export class PurchaseHistoryStore {
  readonly purchases = recordList<PurchaseRecord>(
    (pos, limit) => rechargeApi.getRechargeList(pos, limit),
    ({ created_at, diamond, money, remain_diamond }) => [created_at, diamond, money, remain_diamond],
  );
}
