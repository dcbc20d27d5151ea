import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, row, W } from '../../components/theme';
import { whenKnown } from '../../components/whenKnown';

interface Props {
  title: string;
  value: number | undefined;
  isShowDiamond?: boolean;
  valueUnit?: string;
  wrapStyle?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** A balance of the member, such as diamonds, and the link to its page. */
export const AccountValueButton = (props: Props) => {
  const { title, value, isShowDiamond = false, valueUnit, wrapStyle, onPress } = props;
  return (
    <Tap onPress={onPress} style={[styles.button, wrapStyle]}>
      <View style={styles.text}>
        <Text style={styles.title}>{title}</Text>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.value}>
            {whenKnown(value)}
          </Text>
          {isShowDiamond && <Picture name="icon_diamonds" style={styles.diamond} />}
          {valueUnit && <Text style={styles.unit}>{valueUnit}</Text>}
        </View>
      </View>
      <Picture name="white_arrow_right" />
    </Tap>
  );
};

const styles = StyleSheet.create({
  button: { ...row, justifyContent: 'space-between' },
  text: { flex: 1 },
  title: { fontSize: 13 * W, color: '#A5A5A5' },
  line: { ...row, marginTop: 6 },
  value: { maxWidth: '85%', fontSize: 18 * W, fontWeight: '700', color: colors.nightWords },
  diamond: { marginLeft: 3 },
  unit: { marginLeft: 2 * W, fontSize: 13 * W, color: colors.nightWords },
});
