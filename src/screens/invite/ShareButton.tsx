import { StyleSheet, Text } from 'react-native';
import { Picture, type PictureName } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, touch, W } from '../../components/theme';

interface Props {
  text: string;
  icon?: PictureName;
  onPress: () => void;
}

/** Gold on black: a further way to invite somebody. */
export const ShareButton = ({ text, icon, onPress }: Props) => (
  <Tap hitSlop={0} onPress={onPress} style={styles.button}>
    {icon && <Picture name={icon} size={22 * W} />}
    <Text style={styles.text}>{text}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  button: {
    alignSelf: 'stretch',
    minHeight: Math.max(touch, 48 * W),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10 * W,
    borderRadius: 24 * W,
    borderWidth: 1,
    borderColor: colors.gold,
  },
  text: { fontSize: 16 * W, fontWeight: '600', color: colors.goldLight },
});
