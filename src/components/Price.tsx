import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { createStores } from '../core/registry';
import { thousands } from '../i18n/thousands';
import { translate } from '../i18n/translate';
import { priceText, type Terms, yuanAsDiamonds, yuanToDiamonds } from '../services/wallet/amounts';
import { Picture } from './Picture';
import { colors, row, type, W } from './theme';
import { useOnOpen } from './useOnOpen';

/** Loads today's rate of diamonds to yuan when a form opens that shows a price in yuan. */
export function useRate(isNeeded = true): void {
  useOnOpen(() => {
    if (isNeeded)
      createStores()
        .appStore.updateBackendConifgWithApi()
        .catch(() => {}); // the exchange rate is loaded again before a payment
  });
}

interface PriceProps {
  yuan?: number;
  diamonds?: number;
  style?: ViewStyle;
}

/** A price in diamonds, shown wherever something is paid with them. */
export const Price = observer(({ yuan = 0, diamonds, style }: PriceProps) => {
  useRate(diamonds === undefined);
  return (
    <View style={[styles.row, style]}>
      <Text style={styles.text}>
        {translate('values').trim()} {diamonds === undefined ? yuanAsDiamonds(yuan) : thousands(diamonds)}
      </Text>
      <Picture name="icon_diamonds" size={12 * W} />
    </View>
  );
});

interface TermsProps extends Terms {
  yuan?: number;
  diamonds?: number;
  dark?: boolean;
  style?: StyleProp<TextStyle>;
}

/** A price as a sentence, where there is more to say: how often it is paid, for how many, or by whom. */
export const PriceInWords = observer(({ yuan = 0, diamonds, dark, style, ...terms }: TermsProps) => {
  useRate(diamonds === undefined);
  const price = diamonds ?? yuanToDiamonds(yuan);
  if (!(price > 0)) return null;
  return <Text style={[styles.words, dark && styles.dark, style]}>{priceText(price, terms)}</Text>;
});

const styles = StyleSheet.create({
  row: { ...row, justifyContent: 'flex-end', gap: 4 * W },
  text: { fontSize: type.small, color: colors.softWords },
  words: { fontSize: type.small, lineHeight: 20 * W, textAlign: 'center', color: colors.softWords },
  dark: { color: colors.goldLight },
});
