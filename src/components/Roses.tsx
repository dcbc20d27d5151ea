import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { priceOf } from '../services/wallet/amounts';
import { thousands } from '../utils/money';
import { Picture } from './Picture';
import { colors, row, W } from './theme';

interface WorthProps {
  /** What a rose of clubs and Hongbaos stands for. */
  yuan?: number;
  /** What one of events and icebreakers stands for. */
  diamonds?: number;
  size?: number;
  style?: StyleProp<TextStyle>;
}

/** How many diamonds so many roses are. */
export const Worth = observer(({ yuan = 0, diamonds = priceOf(yuan), size = 12 * W, style }: WorthProps) =>
  diamonds > 0 ? (
    <View style={styles.worth}>
      <Text style={[styles.count, { fontSize: size }, style]}>{thousands(diamonds)}</Text>
      <Picture name="icon_diamonds" size={size} />
    </View>
  ) : null,
);

interface Props extends WorthProps {
  /** Of what has been given already: only what somebody pays or may earn has its worth beside it. */
  count?: string | number;
  /** Behind the number, such as "/member". */
  unit?: string;
}

/** What is given away, counted in roses. */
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
