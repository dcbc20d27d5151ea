import { StyleSheet, View } from 'react-native';
import { Picture, type PictureName } from '../../components/Picture';
import { W } from '../../components/theme';

const digits = 'animals_account_';
const brownDigits = 'clubAnimalsAccount';

interface Props {
  text: string | number;
  brown?: boolean;
  height?: number;
}

/** A number drawn digit by digit. Other characters leave a gap. */
export const DigitImageNumber = ({ text, brown = false, height = (brown ? 13 : 16) * W }: Props) => (
  <View accessible aria-label={String(text)} style={styles.line}>
    {[...String(text)].map((character, place) => {
      const key = `${place}`; // digits have no identity but their position
      const name = `${brown ? brownDigits : digits}${character}` as PictureName;
      return /\d/.test(character) ? (
        <Picture key={key} name={name} height={height} />
      ) : (
        <View key={key} style={{ width: height * 0.7 }} />
      );
    })}
  </View>
);

const styles = StyleSheet.create({ line: { flexDirection: 'row', alignItems: 'center' } });
