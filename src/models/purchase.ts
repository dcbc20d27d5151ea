import { PayCallbackKey } from '../core/enums';

/** What is bought with money. */
export enum PayTypeEnum {
  recharge = 'recharge',
  speedUp = 'speed_up',
  mask = 'mask',
  mask2 = 'mask2',
  reserve = 'reserve',
  payTailMoney = 'pay_tail_money',
  silverCard = 'silver_card',
  goldCard = 'gold_card',
  blackCard = 'black_card',
}

export enum ReserveTypeEnum {
  /** The member pays the whole price now. */
  full = 1,
  /** The member pays a deposit now, and the rest later. */
  downPayment = 2,
}

/** The payment services that the app offers. */
export const payChannels = ['alipay', 'wx', 'allpay'] as const;
export type PayChannel = (typeof payChannels)[number];

/** The result of a purchase. "owned": the service says that the member had already bought it before. */
export type PayResult = PayCallbackKey | 'owned';

/** For each thing that can be bought, the result that reports a successful purchase. */
export const successKeys: Record<PayTypeEnum, PayCallbackKey> = {
  [PayTypeEnum.recharge]: PayCallbackKey.rechargeSuccess,
  [PayTypeEnum.speedUp]: PayCallbackKey.silverCardRechargeSuccess,
  [PayTypeEnum.mask]: PayCallbackKey.vipRechargeSuccess,
  [PayTypeEnum.mask2]: PayCallbackKey.vipRechargeSuccess,
  [PayTypeEnum.silverCard]: PayCallbackKey.vipRechargeSuccess,
  [PayTypeEnum.goldCard]: PayCallbackKey.vipRechargeSuccess,
  [PayTypeEnum.blackCard]: PayCallbackKey.vipRechargeSuccess,
  [PayTypeEnum.reserve]: PayCallbackKey.reserveSuccess,
  [PayTypeEnum.payTailMoney]: PayCallbackKey.fillSuccess,
};
