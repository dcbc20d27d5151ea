import { StyleSheet, Text } from 'react-native';
import { Picture, type PictureName } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, Style, W } from '../../components/theme';

interface Props {
  text: string;
  icon?: PictureName;
  onPress: () => void;
}

/** Gold on black: a further way to invite somebody. */
export const ShareButton = ({ text, icon, onPress }: Props) => (
  <Tap onPress={onPress} style={[Style.Shared.button, styles.button]}>
    {icon && <Picture name={icon} size={22 * W} />}
    <Text style={[Style.Shared.text, styles.text]}>{text}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  button: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    gap: 10 * W,
    borderWidth: 1,
    borderColor: colors.gold,
  },
  text: { color: colors.gold },
});
