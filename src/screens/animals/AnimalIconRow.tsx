import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Picture, type PictureName } from '../../components/Picture';
import { inChinese } from '../../i18n/translate';
import { animalIcon } from '../../models/games/animals';

const chinese: Record<string, string> = { pig: '猪', rabbit: '兔', dog: '狗', monkey: '猴', cat: '猫' };

export const animalName = (digit: number | string): string => {
  const name = animalIcon[Number(digit)] ?? '';
  return inChinese() ? (chinese[name] ?? '') : name;
};

export const animalPicture = (digit: number | string) => `animal_${animalIcon[Number(digit)]}` as PictureName;

interface Props {
  /** The animals of a bet or a result, one digit each. */
  data?: string | null;
  size: number;
  /** The width reserved for each animal. */
  cell?: number;
  style?: StyleProp<ViewStyle>;
}

/** The five animals of a bet or a result, in order. */
export const AnimalIconRow = ({ data, size, cell = size, style }: Props) => (
  <View accessible aria-label={[...(data ?? '')].map(animalName).join(' ')} style={[styles.row, style]}>
    {[...(data ?? '')].map((digit, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the animals keep their places
      <View key={place} style={[styles.cell, { width: cell }]}>
        {animalIcon[Number(digit)] && <Picture name={animalPicture(digit)} size={size} />}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  cell: { alignItems: 'center' },
});
