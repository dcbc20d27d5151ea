import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Button } from '../../components/Button';
import { FieldRow } from '../../components/form/FieldRow';
import { askFor, askOnWheel } from '../../components/form/PickerSheet';
import { Group, Row } from '../../components/Rows';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { colors, type, W } from '../../components/theme';
import { useOnOpen } from '../../components/useOnOpen';
import { isYes } from '../../core/enums';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { type PageProps, pageInFront, ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { inChinese, translate } from '../../i18n/translate';
import { detailOf, type LifestyleCoupon } from '../../models/lifestyle';
import { confirm } from '../../services/overlay/dialogOf';
import { payButton } from '../../services/spending/checking';
import { order } from '../../services/spending/orders';
import { hyphenateService } from '../../services/support/hyphenateService';
import { yuan } from '../../services/wallet/amounts';
import { reservedTime } from '../../utils/time/ownTime';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { LifestyleMerchantHeader } from './LifestyleMerchantHeader';
import { ReserveTimeWheel, wheelTime } from './ReserveTimeWheel';
import { type Booking, dueFor, reserve } from './reserve';

const mostPeople = 100;
const people = Array.from({ length: mostPeople }, (_, index) => String(index + 1));

/** Returns tomorrow at 20:00, the suggested time of a reservation. */
function tomorrow(): number {
  const date = new Date(TimeUtils.now() + 24 * 3600_000);
  return date.setHours(20, 0, 0, 0);
}

/**
 * Selects the coupon for a reservation: the first one, unless the member chooses another or none. If he
 * wanted none last time, the form starts without a coupon.
 */
function useCoupon(coupons: LifestyleCoupon[]) {
  const [first] = coupons;
  const [coupon, setCoupon] = useState<LifestyleCoupon>();
  /**
   * Set while the member wants no coupon. "asked": the app has yet to remind him that he has one; "reminded":
   * it has done so.
   */
  const [refused, setRefused] = useState<'asked' | 'reminded'>();

  useOnOpen(() => {
    persisted
      .takesCoupon()
      .get()
      .then((last) => {
        if (last === false) setRefused('asked');
        else setCoupon(first);
      });
  });

  const chooseCoupon = (chosen: LifestyleCoupon | undefined) => {
    setCoupon(chosen);
    setRefused(chosen ? undefined : 'asked');
    persisted.takesCoupon().trySet(chosen !== undefined);
  };
  const remind = () => {
    if (!first || refused !== 'asked') return undefined;
    setRefused('reminded');
    const reminder = ui.show('airportCoupon', {
      type: first.coupon_config_id,
      onOpen() {
        reminder.close();
        chooseCoupon(first);
      },
    });
    return reminder;
  };
  const couponText = refused
    ? translate('unUsed')
    : coupon
      ? translate('onePeopleOrderFree')
      : first
        ? format(translate('couponUse'), { num: 1 })
        : translate('noCouponUse');
  return { coupon, couponText, chooseCoupon, remind };
}

/**
 * The form of a reservation: name, time and number of people, for a restaurant, an event, or an airport
 * service.
 */
export default observer(function ReserveScreen({ route }: PageProps<'ReserveScreen'>) {
  const { dataSource: merchant } = route.params;
  const { info } = merchant;
  const acceptsCoupons = isYes(info.is_coupon);
  const coupons = acceptsCoupons ? (merchant.coupon ?? []) : [];
  const { coupon, couponText, chooseCoupon, remind } = useCoupon(coupons);

  const [name, setName] = useState(createStores().selfStore.userInfo?.nickname ?? '');
  const [time, setTime] = useState(() => (info.default_time ? info.default_time * 1000 : tomorrow()));
  const [num, setNum] = useState(Math.min(info.default_reserve_num || 2, mostPeople));
  const [confirmed, setConfirmed] = useState(false);
  const screen = useScreen();

  const isBuy = isYes(info.is_buy);
  const booking: Booking = { merchant, name, time, num, coupon, tab: route.params.type };
  const due = dueFor(booking);

  const book = async () => {
    ui.hideKeyboard();
    if (!name.trim()) return ui.toast(translate('bookingNeedsName'));
    const reminder = remind();
    if (reminder) return reminder;
    if (!due && !confirmed) {
      if (!(await confirm('orderConfirm', 'orderConfirmContent', 'reserveNow', 'orderConfirmCancel'))) return;
      setConfirmed(true);
    }
    const isHere = pageInFront();
    if (!(await reserve(booking))) return;
    if (isHere()) ui.open('MyLifestyleScreen');
    screen.close();
  };

  const [free, priced] = isBuy
    ? (['payNow', 'payImmediately'] as const)
    : (['reserveNow', 'reserveImmediately'] as const);
  const button = due ? translate(priced) + yuan(due) : translate(free);

  const chooseTime = () =>
    askFor(screen, {
      initial: wheelTime(time),
      onConfirm: setTime,
      draw: (chosen, choose) => <ReserveTimeWheel time={chosen} onChange={choose} />,
    });
  const chooseNum = () =>
    askOnWheel(screen, {
      label: translate('reserveNumTitle'),
      items: people,
      start: num - 1,
      title: translate('PleaseChoose'),
      onConfirm: (index) => setNum(index + 1),
    });
  return (
    <Screen form={{ contentContainerStyle: styles.page }}>
      <LifestyleMerchantHeader detail={detailOf(merchant)} />
      <Text style={styles.heading}>{translate('reserveTitle')}</Text>
      <Group>
        <FieldRow text={translate('reserveNameTitle')} maxLength={20} value={name} onChangeText={setName} />
        <Row
          text={translate('reserveTimeTitle')}
          value={reservedTime(time)}
          onPress={info.default_time ? undefined : chooseTime}
        />
        <Row
          text={info.quantifiers_title || translate('reserveNumTitle')}
          value={`${num}${info.quantifiers || (inChinese() ? '位' : '')}`}
          onPress={chooseNum}
        />
        {acceptsCoupons && (
          <Row
            text={translate('couponText')}
            value={coupons.length ? <Text style={styles.coupon}>{couponText}</Text> : couponText}
            onPress={
              coupons.length
                ? () => ui.show('couponPicker', { coupons, chosen: coupon, onChoose: chooseCoupon })
                : undefined
            }
          />
        )}
      </Group>
      {!isBuy && due > 0 && (
        <Text style={styles.deposit}>{format(translate('reserveTotal'), { money: due })}</Text>
      )}
      <Button {...payButton(order, button)} onPress={book} style={styles.button} />
      <Text style={styles.help}>
        {translate('reserveTip')}
        <Text role="link" style={styles.link} onPress={() => hyphenateService.present()}>
          {translate('contactUs')}
        </Text>
      </Text>
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { paddingBottom: 32 * W },
  heading: { margin: 16 * W, marginTop: 28 * W, fontSize: type.body, color: colors.softWords },
  coupon: { fontSize: type.small, color: colors.goldInk },
  deposit: { marginHorizontal: 16 * W, fontSize: type.small, color: colors.goldInk },
  button: { marginHorizontal: 16 * W, marginTop: 16 * W },
  help: { marginTop: 14 * W, textAlign: 'center', fontSize: type.small, color: colors.softWords },
  link: { color: colors.goldInk },
});
