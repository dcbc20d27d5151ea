import { action, makeObservable, observable } from 'mobx';
import { type GiftRecord, rechargeApi, type Totals } from '../../api/rechargeApi';
import { PagedList } from '../paging/PagedList';

const gifts = (kind: keyof Totals) =>
  new PagedList<GiftRecord>({
    load: ({ pos, limit }) => rechargeApi.getSendReceiveGiftList(pos, limit, kind),
  });

/** The gifts that the member gave and got, and what gifts and red packets come to. */
export class SentGiftsRequestStore {
  readonly lists = { send: gifts('send'), receive: gifts('receive') };
  /** Diamonds for gifts, yuan in red packets. */
  sentTotal: number | undefined = undefined;
  pocketTotal: number | undefined = undefined;
  /** Tickets from each. */
  receiveGift: number | undefined = undefined;
  receivePacket: number | undefined = undefined;

  constructor() {
    makeObservable<SentGiftsRequestStore, 'set'>(this, {
      sentTotal: observable,
      pocketTotal: observable,
      receiveGift: observable,
      receivePacket: observable,
      set: action,
    });
  }

  async getSentTotal(kind: keyof Totals): Promise<void> {
    if (kind === 'send') {
      const { gift_diamond, packet_money } = await rechargeApi.getSendReceiveGiftTotal('send');
      this.set({ sentTotal: gift_diamond, pocketTotal: packet_money });
    } else {
      const { gift_ticket, packet_ticket } = await rechargeApi.getSendReceiveGiftTotal('receive');
      this.set({ receiveGift: gift_ticket, receivePacket: packet_ticket });
    }
  }

  private set(
    totals: Partial<
      Pick<SentGiftsRequestStore, 'sentTotal' | 'pocketTotal' | 'receiveGift' | 'receivePacket'>
    >,
  ): void {
    Object.assign(this, totals);
  }
}
