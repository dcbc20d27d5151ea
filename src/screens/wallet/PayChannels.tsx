import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
import type { ViewProps } from '../../components/overlay/views';
import { Picture, type PictureName } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, lineAbove, row, Style, type, W } from '../../components/theme';
import { ui } from '../../core/ui';
import { format } from '../../i18n/format';
import type { TextKey } from '../../i18n/keys';
import { thousands } from '../../i18n/thousands';
import { translate } from '../../i18n/translate';
import { type PayChannel, PayTypeEnum, payChannels, ReserveTypeEnum } from '../../models/purchase';
import type { Purchase } from '../../services/overlay/views';
import { isReservation, pricedToday } from '../../services/spending/orders';
import { diamondsInWords, yuan } from '../../services/wallet/amounts';
import { PaySheetFrame } from './PaySheetFrame';

const looks: Record<PayChannel, { name: TextKey; icon: PictureName }> = {
  alipay: { name: 'alipay', icon: '_alipayIcon' },
  wx: { name: 'wechatPay', icon: '_wechatIcon' },
  allpay: { name: 'allpay', icon: '_allpayIcon' },
};

/** Returns what is paid for, and an explanation of the amount. */
function describe(purchase: Purchase): [what: string, more: string] {
  const { payType, reserveType, actualMoney, full_money, bonus } = purchase;
  if (!isReservation(purchase)) return ['', bonus ? translate('Extra') + diamondsInWords(bonus) : ''];
  const money = { current: actualMoney, full: full_money };
  if (payType === PayTypeEnum.payTailMoney)
    return [translate('finalPayment'), format(translate('finalPaymentDesc'), money)];
  if (reserveType === ReserveTypeEnum.full) return [translate('order'), ''];
  return [translate('frontMoney'), format(translate('frontMoneyDesc'), money)];
}

/** The sheet for every payment of real money: the amount, and the choice of a payment service. */
export default observer(function PayChannels({ close, onPay, ...what }: ViewProps<'payChannels'>) {
  const [offer, setOffer] = useState<Purchase>(what);
  const [chosen, choose] = useState<PayChannel>('alipay');
  const [isBusy, setBusy] = useState(false);
  const service = isReservation(offer);
  const [part, more] = describe(offer);

  const pay = async () => {
    setBusy(true);
    try {
      if (await isUnchanged()) await onPay(offer, chosen);
    } finally {
      setBusy(false);
    }
  };

  /**
   * Checks that offer and price are still what the member has read. If not, shows the new ones, and nothing
   * is paid.
   */
  const isUnchanged = async () => {
    const today = await pricedToday(offer).catch(() => offer); // without a connection, the order fails too
    const isSame =
      today?.goods === offer.goods && today.bonus === offer.bonus && today.actualMoney === offer.actualMoney;
    if (today) setOffer(today);
    else close();
    if (!isSame) ui.toast(translate(today ? 'offerChanged' : 'offerGone'), 'meanwhile');
    return isSame;
  };

  return (
    <PaySheetFrame title={translate('paymentDetails')} onClose={close}>
      <View style={styles.order}>
        <View style={styles.goods}>
          <Text style={styles.what}>
            {service ? offer.goods : thousands(offer.goods)}
            {part}
          </Text>
          {!service && <Picture name="icon_diamonds" size={18 * W} />}
        </View>
        <Text style={styles.money}>{yuan(offer.actualMoney)}</Text>
        {!!offer.original_money && (
          <Text style={styles.before}>
            {translate('originalMoney')} {yuan(offer.original_money)}
          </Text>
        )}
        {!!more && <Text style={styles.more}>{more}</Text>}
      </View>
      <View role="radiogroup">
        {payChannels.map((channel) => (
          <Tap
            key={channel}
            role="radio"
            aria-checked={chosen === channel}
            onPress={() => choose(channel)}
            style={styles.channel}
          >
            <Picture name={looks[channel].icon} size={26 * W} />
            <Text style={styles.name}>{translate(looks[channel].name)}</Text>
            <Picture name={chosen === channel ? 'couponSelectedImag' : 'couponUnSelectImag'} size={20 * W} />
          </Tap>
        ))}
      </View>
      <Button
        text={translate(isBusy ? 'payConfirmation' : service ? 'payNew' : 'purchase').trim()}
        disabled={isBusy}
        onPress={pay}
        style={styles.pay}
      />
    </PaySheetFrame>
  );
});

const styles = StyleSheet.create({
  order: { alignItems: 'center', paddingHorizontal: 24 * W, paddingTop: 8 * W, paddingBottom: 20 * W },
  goods: { ...row, gap: 6 * W },
  what: { fontSize: 16 * W, color: colors.words, textAlign: 'center' },
  money: { marginTop: 8 * W, fontSize: 32 * W, fontWeight: '700', color: colors.goldInk },
  before: {
    marginTop: 4 * W,
    fontSize: type.small,
    color: colors.softWords,
    textDecorationLine: 'line-through',
  },
  more: { marginTop: 8 * W, fontSize: type.small, color: colors.softWords, textAlign: 'center' },
  channel: { ...lineAbove, ...Style.Shared.item },
  name: { flex: 1, marginLeft: 12 * W, fontSize: type.body, color: colors.words },
  pay: { margin: 16 * W },
});
