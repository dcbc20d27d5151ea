import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { AmountCard } from '../../../components/form/AmountCard';
import { Picture } from '../../../components/Picture';
import { Price } from '../../../components/Price';
import { W } from '../../../components/theme';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { digitsOf } from '../../../utils/text/typed';

interface Props {
  /** Returns why an amount is refused, or `undefined` if it is valid. */
  check: (text: string) => string | undefined;
  onAmount: (text: string) => void;
}

/** Asks for a party's reward in diamonds, if none of the fixed amounts is wanted. */
export const AmountInputModal = observer(({ check, onAmount }: Props) => {
  const [text, setText] = useState('');
  const [error, setError] = useState<string>();
  const type = (typed: string) => {
    if (typed.includes('.')) return;
    setText(digitsOf(typed));
    setError(undefined);
  };
  const confirm = () => {
    ui.hideKeyboard();
    const wrong = check(text);
    if (wrong) setError(wrong);
    else onAmount(String(Number(text)));
  };
  return (
    <AmountCard
      autoFocus
      title={translate('selectAmountNew')}
      error={error}
      price={<Price diamonds={Number(text)} style={styles.price} />}
      unit={<Picture name="rose" height={24 * W} />}
      value={text}
      onChangeText={type}
      buttons={[{ text: translate('sure'), disabled: error !== undefined || text === '', onPress: confirm }]}
    />
  );
});

const styles = StyleSheet.create({ price: { justifyContent: 'center' } });
