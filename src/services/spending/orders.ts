import { type RechargeOption, rechargeApi } from '../../api/rechargeApi';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { sameId } from '../../core/sameId';
import { ownId } from '../../core/session';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import type { Amount, BackendConfig } from '../../models/backendConfig';
import type { Payload } from '../../models/payload';
import { PayTypeEnum } from '../../models/purchase';
import { device } from '../../platform/device';
import type { Purchase } from '../overlay/views';
import { diamondsInWords } from '../wallet/amounts';
import { checkOut, type Order } from './checkOut';
import { payable } from './payable';

/** What is paid with yuan. The member pays elsewhere, so only the service knows what became of an order. */

/** Whether the purchase is the reservation of a table. All other purchases bring diamonds. */
export const isReservation = ({ payType }: Purchase): boolean =>
  payType === PayTypeEnum.reserve || payType === PayTypeEnum.payTailMoney;

/** A package that costs nothing is not for sale. */
const cheapest = 0.001;

/** The diamonds that are for sale now. */
export async function getPackages(): Promise<RechargeOption[]> {
  const isIos = device.facts().platform === 'ios';
  const list = await (isIos ? rechargeApi.getRecharges(0, 2) : rechargeApi.getRecharges());
  return list.filter(({ money }) => money >= cheapest).map((one) => ({ ...one, id: Number(one.id) }));
}

/** The service's settings with the price of each membership card and its diamonds. */
const cardSettings: Partial<Record<PayTypeEnum, [money: Amount, diamonds: Amount]>> = {
  [PayTypeEnum.mask]: ['mask_money_cost', 'mask_diamond_receive'],
  [PayTypeEnum.mask2]: ['mask_money_cost2', 'mask_diamond_receive2'],
  [PayTypeEnum.speedUp]: ['quick_money_cost', 'quick_diamond_receive'],
  [PayTypeEnum.blackCard]: ['black_card_money_cost', 'black_card_diamond_receive'],
  [PayTypeEnum.goldCard]: ['gold_card_money_cost', 'gold_card_diamond_receive'],
  [PayTypeEnum.silverCard]: ['silver_card_money_cost', 'silver_card_diamond_receive'],
};

/** The price of a membership card in yuan, and the diamonds that come with the card. */
export function cardPrice(config: BackendConfig, payType: PayTypeEnum) {
  const [money, diamonds] = cardSettings[payType]!;
  return { money: Number(config[money]), diamonds: Number(config[diamonds]) };
}

/** The purchase with today's price, in yuan and in diamonds; `undefined` when it isn't for sale any more. */
export async function pricedToday(purchase: Purchase): Promise<Purchase | undefined> {
  if (isReservation(purchase)) return purchase;
  if (purchase.payType === PayTypeEnum.recharge) {
    const { recharge_id } = purchase.details as Payload;
    const found = (await getPackages()).find(({ id }) => sameId(id, recharge_id));
    if (!found) return undefined;
    return { ...purchase, goods: found.currency, bonus: found.reward_currency, actualMoney: found.money };
  }
  const config = await createStores().appStore.updateBackendConifgWithApi();
  const { money, diamonds } = cardPrice(config, purchase.payType);
  return money > 0 ? { ...purchase, goods: diamonds, actualMoney: money } : undefined;
}

/** Names what an order is for. All membership cards have one name, as no member needs a second card. */
function subjectOf({ payType, details }: Purchase): string {
  const { recharge_id, merchant_id, reserve_time, lifestyle_merchant_reserve_id } = (details ??
    {}) as Payload;
  if (payType === PayTypeEnum.recharge) return `diamonds ${recharge_id}`;
  if (payType === PayTypeEnum.reserve) return `table ${merchant_id} at ${reserve_time}`;
  return payType === PayTypeEnum.payTailMoney ? `rest ${lifestyle_merchant_reserve_id}` : 'card';
}

function nameOf(purchase: Purchase): string {
  if (isReservation(purchase)) return format(translate('theReservation'), { name: purchase.goods });
  return purchase.payType === PayTypeEnum.recharge
    ? diamondsInWords(Number(purchase.goods))
    : translate('theCard');
}

/**
 * An order that is paid in yuan. `pay` resolves with the purchase that was paid for: the member may have
 * chosen another card since.
 */
export const order = payable<Order, Purchase>({
  kind: 'order',
  subject: subjectOf,
  name: nameOf,
  purse: 'yuan',
  send: (wish, _, payment) => checkOut(wish, payment),
  requiredFields: [],
  isNumbered: true,
  async find(_, { wish }) {
    const found: Order = JSON.parse(wish);
    if (!found.orderNo) return 'never'; // without a number, nobody could pay for the order
    const { result } = await rechargeApi.getChargeResult(found.orderNo, 2);
    if (result === 'success') return { found };
    return result === 'cancel' ? 'never' : 'no';
  },
  /** False only for a reserved table whose payment is found late: the member is then told by `journal.ts`. */
  isTold: (wish, later) => !later || !isReservation(wish),
  paid({ payType, details }) {
    const { lifestyle_merchant_reserve_id: id } = (details ?? {}) as Payload;
    if (payType === PayTypeEnum.payTailMoney) createStores().lifestyleListStore.updateOrderPaidMoney(id);
  },
  goOn: (wish) => subjectOf(wish) === 'card' && eventConfig.emitWebpayBuyCardEvent(ownId() ?? ''),
});
