import { payChannels } from './purchase';

/** Those that the app offers, and those of other versions. */
const channelsInTheApp: string[] = [...payChannels, 'apple_pay', 'paydollar'];

/** What a reservation costs the member: the full price, a deposit, nothing, or a coupon. */
export enum OrderStatus {
  Bought = 1,
  Deposit = 2,
  Free = 3,
  Coupon = 4,
}

export const PayUtils = {
  /** Whether diamonds were paid for in the app, and not on the web page. */
  isPayInTheApp: (channel: string): boolean => channelsInTheApp.includes(channel),

  getOrderStatus(boughtOutright: boolean, amount: number, couponUsable: boolean): OrderStatus {
    if (couponUsable) return OrderStatus.Coupon;
    if (boughtOutright) return OrderStatus.Bought;
    return amount > 0 ? OrderStatus.Deposit : OrderStatus.Free;
  },
};
