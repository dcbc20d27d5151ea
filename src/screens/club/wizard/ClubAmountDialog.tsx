import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Picture } from '../../../components/Picture';
import { colors, Style, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';

interface Props {
  minMoney: number;
  maxMoney: number;
  title: string;
  oldMoney: number;
  callback: (amount: number) => void;
}

/** Why an amount doesn't do; nothing when it does. */
export function amountError(amount: number, min: number, max: number): string {
  if (amount < min) return translate('secretaryHongbaoMin') + min;
  return amount > max ? translate('secretaryHongbaoMax') + max : '';
}

export const digitsOf = (text: string): string => text.replace(/\D/g, '');

/** Any amount of roses between two limits. */
export const ClubAmountDialog = observer(({ minMoney, maxMoney, title, oldMoney, callback }: Props) => {
  const [text, setText] = useState(String(oldMoney));
  const error = amountError(Number(text), minMoney, maxMoney);
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Text role="alert" style={styles.error}>
        {error}
      </Text>
      <View style={styles.line}>
        <TextInput
          autoFocus
          selectTextOnFocus
          inputMode="numeric"
          aria-label={title}
          placeholder="0"
          placeholderTextColor={colors.greyLight}
          value={text}
          onChangeText={(typed) => setText(digitsOf(typed))}
          style={styles.field}
        />
        <Picture name="rose" height={24 * W} />
      </View>
      <Button
        text={translate('onlyConfirm')}
        disabled={error !== ''}
        onPress={() => callback(Number(text))}
        style={styles.button}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    width: Style.Constants.windowWidth - 46 * W,
    padding: 20 * W,
    borderRadius: 12 * W,
    backgroundColor: colors.white,
  },
  title: { fontSize: 18 * W, fontWeight: '700', textAlign: 'center', color: colors.ink },
  error: { minHeight: 20 * W, marginTop: 6 * W, fontSize: 13 * W, textAlign: 'center', color: colors.danger },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 4 * W,
    marginHorizontal: 40 * W,
    borderBottomWidth: 1,
    borderBottomColor: colors.gold,
  },
  field: {
    flex: 1,
    minWidth: 0,
    height: 48 * W,
    fontSize: 24 * W,
    fontWeight: '600',
    textAlign: 'center',
    color: colors.ink,
    outlineStyle: 'none' as 'solid',
  },
  button: { marginTop: 24 * W },
});
