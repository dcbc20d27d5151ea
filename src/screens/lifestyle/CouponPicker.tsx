import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { Button } from '../../components/Button';
import type { ViewProps } from '../../components/overlay/views';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, Style, type, W } from '../../components/theme';
import { translate } from '../../i18n/translate';
import type { LifestyleCoupon } from '../../models/lifestyle';
import { PaySheetFrame } from '../wallet/PaySheetFrame';

export default observer(function CouponPicker(props: ViewProps<'couponPicker'>) {
  const { coupons, onChoose, close } = props;
  const [chosen, choose] = useState(props.chosen);
  const row = (text: string, coupon?: LifestyleCoupon) => {
    const isChosen = chosen?.id === coupon?.id;
    return (
      <Tap
        key={coupon?.id ?? 'none'}
        role="radio"
        aria-checked={isChosen}
        onPress={() => choose(coupon)}
        style={styles.row}
      >
        <Text style={styles.text}>{text}</Text>
        <Picture name={isChosen ? 'couponSelectedImag' : 'couponUnSelectImag'} size={20 * W} />
      </Tap>
    );
  };
  return (
    <PaySheetFrame title={translate('couponText')} onClose={close}>
      <ScrollView role="radiogroup" style={styles.list}>
        {coupons.map((coupon) => row(`${coupon.name} ${translate('deductOne')}`, coupon))}
        {row(translate('unUsed'))}
      </ScrollView>
      <Button
        text={translate('confirm')}
        onPress={() => {
          close();
          onChoose(chosen);
        }}
        style={styles.button}
      />
    </PaySheetFrame>
  );
});

const styles = StyleSheet.create({
  list: { maxHeight: 240 * W },
  row: { ...Style.Shared.item, height: 60 * W },
  text: { flex: 1, fontSize: type.body, color: colors.words },
  button: { margin: 16 * W },
});
