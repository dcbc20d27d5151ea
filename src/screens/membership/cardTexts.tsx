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

/** Words on a card can be read on it. */
const inkOf = (card?: CardType) => (card === 'black' ? '#D5C99F' : colors.words);

interface Props {
  card?: CardType;
  label: string;
  value: string;
  /** A diamond follows the number. */
  diamond?: boolean;
  at: 'top' | 'bottom';
}

/** "Receive 6,500 ◆" in one corner of a card, "Value ￥998" in the other. */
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
