import { type PurchaseRecord, rechargeApi } from '../../api/rechargeApi';
import { recordList } from '../paging/recordList';

/** The member's purchases of diamonds. */
export class PurchaseHistoryStore {
  readonly purchases = recordList<PurchaseRecord>(
    (pos, limit) => rechargeApi.getRechargeList(pos, limit),
    ({ created_at, diamond, money, remain_diamond }) => [created_at, diamond, money, remain_diamond],
  );
}
