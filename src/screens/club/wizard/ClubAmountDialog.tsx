import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { AmountCard } from '../../../components/form/AmountCard';
import { Picture } from '../../../components/Picture';
import { Price } from '../../../components/Price';
import { W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';
import { digitsOf } from '../../../utils/text/typed';
import { amountError } from '../amountError';

interface Props {
  minMoney: number;
  maxMoney: number;
  title: string;
  oldMoney: number;
  callback: (amount: number) => void;
}

/** Asks for an amount in yuan between `minMoney` and `maxMoney`. */
export const ClubAmountDialog = observer(({ minMoney, maxMoney, title, oldMoney, callback }: Props) => {
  const [text, setText] = useState(String(oldMoney));
  const error = amountError(Number(text), minMoney, maxMoney);
  return (
    <AmountCard
      autoFocus
      selectTextOnFocus
      title={title}
      error={error}
      price={<Price yuan={Number(text)} style={styles.price} />}
      unit={<Picture name="rose" height={24 * W} />}
      value={text}
      onChangeText={(typed) => setText(digitsOf(typed))}
      buttons={[
        { text: translate('onlyConfirm'), disabled: error !== '', onPress: () => callback(Number(text)) },
      ]}
    />
  );
});

const styles = StyleSheet.create({ price: { justifyContent: 'center' } });
