import { StyleSheet } from 'react-native';
import { Dot } from '../../../components/Badge';
import { Picture, type PictureName } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { centred, touch, W } from '../../../components/theme';

interface Props {
  icon: PictureName;
  label: string;
  onPress: () => void;
  /** Shows a dot: there is something new behind the button. */
  dot?: boolean;
  disabled?: boolean;
}

/** A round button beside the text field. Its touch area fills the height of the row. */
export function RowButton({ icon, label, onPress, dot, disabled, ...others }: Props) {
  return (
    <Tap
      label={label}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, disabled && styles.disabled]}
      {...others}
    >
      <Picture name={icon} size={30 * W} />
      {dot && <Dot corner={[8, 6]} />}
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: { ...centred, width: touch, height: 50 },
  disabled: { opacity: 0.4 },
});
