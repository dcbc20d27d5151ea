import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { thousands } from '../i18n/thousands';
import { yuanToDiamonds } from '../services/wallet/amounts';
import { Picture } from './Picture';
import { colors, row, W } from './theme';

interface WorthProps {
  /** What the roses are worth in yuan. For clubs and Hongbaos, whose amounts are in yuan. */
  yuan?: number;
  /** What the roses are worth in diamonds. For events and icebreakers. */
  diamonds?: number;
  size?: number;
  style?: StyleProp<TextStyle>;
}

/** The worth of roses, in diamonds. */
const Worth = observer(({ yuan = 0, diamonds = yuanToDiamonds(yuan), size = 12 * W, style }: WorthProps) =>
  diamonds > 0 ? (
    <View style={styles.worth}>
      <Text style={[styles.count, { fontSize: size }, style]}>{thousands(diamonds)}</Text>
      <Picture name="icon_diamonds" size={size} />
    </View>
  ) : null,
);

interface Props extends WorthProps {
  /**
   * The number of roses. Set it alone for roses that have been given already: their worth then isn't shown.
   */
  count?: string | number;
  /** The text after the number, such as "/member". */
  unit?: string;
}

/** An amount of money that a member gives or earns, shown as a number of roses. */
export const Roses = ({
  yuan,
  diamonds,
  count = yuan ?? diamonds,
  unit = '',
  size = 13 * W,
  style,
}: Props) => (
  <View style={styles.line}>
    <Picture name="rose" height={size + 3 * W} />
    <Text numberOfLines={1} style={[styles.count, { fontSize: size }, style]}>{`X ${count}${unit}`}</Text>
    <Worth yuan={yuan} diamonds={diamonds} size={Math.min(size, 12 * W)} style={style} />
  </View>
);

const styles = StyleSheet.create({
  line: { ...row, flexShrink: 1, flexWrap: 'wrap', columnGap: 4 * W },
  count: { fontWeight: '600', color: colors.goldInk },
  worth: { ...row, columnGap: 3 * W, marginLeft: 4 * W },
});
