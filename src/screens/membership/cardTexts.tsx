import { StyleSheet, Text, View } from 'react-native';
import { Picture, type PictureName } from '../../components/Picture';
import { colors, row, W } from '../../components/theme';
import { formatNumber } from '../../utils/text/number';
import type { CardType } from './offers';

export const showBalance = (diamonds: number) => formatNumber(diamonds, 0);

const diamondOf: Record<CardType, PictureName> = {
  black: 'blackCardD',
  gold: 'goldCardD',
  silver: 'silverCardD',
};

/** A text colour that is readable on the membership card. */
const inkOf = (card?: CardType) => (card === 'black' ? '#D5C99F' : colors.words);

interface Props {
  card?: CardType;
  label: string;
  value: string;
  /** Shows a diamond after the number. */
  diamond?: boolean;
  at: 'top' | 'bottom';
}

/** A text in a corner of a card, such as "Receive 6,500 ◆" or "Value ￥998". */
export const CardText = ({ card, label, value, diamond, at }: Props) => (
  <View style={[styles.line, styles[at]]}>
    <Text style={[styles.label, { color: inkOf(card) }]}>{label}</Text>
    <Text style={[styles.value, { color: card === 'black' && !diamond ? '#BCA259' : inkOf(card) }]}>
      {value}
    </Text>
    {diamond && card && <Picture name={diamondOf[card]} size={14 * W} />}
  </View>
);

const styles = StyleSheet.create({
  line: { ...row, position: 'absolute', gap: 4 * W },
  top: { top: 18 * W, left: 18 * W },
  bottom: { bottom: 16 * W, right: 18 * W },
  label: { fontSize: 13 * W },
  value: { fontSize: 17 * W, fontWeight: '700' },
});
