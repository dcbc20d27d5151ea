import { type GiftRecord, rechargeApi, type Totals } from '../../api/rechargeApi';
import { observed } from '../../core/observed';
import { recordList } from '../paging/recordList';

const gifts = (kind: keyof Totals) =>
  recordList<GiftRecord>(
    (pos, limit) => rechargeApi.getSendReceiveGiftList(pos, limit, kind),
    ({ user, gift, created_at }) => [created_at, user.user_id, gift.image, gift.number],
  );

/** The gifts that the member sent and received, and the totals of gifts and red packets. */
export class SentGiftsRequestStore {
  readonly lists = { send: gifts('send'), receive: gifts('receive') };
  totals: Partial<Totals> = {};

  constructor() {
    observed(this, 'show');
  }

  async getSentTotal(kind: keyof Totals): Promise<void> {
    this.show({ [kind]: await rechargeApi.getSendReceiveGiftTotal(kind) });
  }

  private show(totals: Partial<Totals>): void {
    this.totals = { ...this.totals, ...totals };
  }
}
