import { isYes } from '../../core/enums';
import { format } from '../../i18n/format';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { hasCoupon, type LifestyleMerchantDetail } from '../../models/lifestyle';
import { OrderStatus, PayUtils } from '../../models/PayUtils';
import { yuan } from '../../services/wallet/amounts';

const words: Record<OrderStatus, [main: TextKey, side?: TextKey]> = {
  [OrderStatus.Bought]: ['payNow'],
  [OrderStatus.Deposit]: ['payReserve', 'orderOnePeopleMoney'],
  [OrderStatus.Free]: ['reserveNow'],
  [OrderStatus.Coupon]: ['freeUse', 'onePeopleFree'],
};

/** Returns the texts of the button that starts a reservation. */
export function offerOf(detail: LifestyleMerchantDetail) {
  const money = detail.money ?? 0;
  const status = PayUtils.getOrderStatus(isYes(detail.is_buy), money, hasCoupon(detail, detail.coupon));
  const [main, side] = words[status];
  return {
    main: translate(main) + (status === OrderStatus.Bought ? yuan(money) : ''),
    side: side ? format(translate(side), { money }) : '',
    withCoupon: status === OrderStatus.Coupon,
  };
}
