import { StyleSheet } from 'react-native';
import { Dot } from '../../../components/Badge';
import { Picture, type PictureName } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { W } from '../../../components/theme';

interface Props {
  icon: PictureName;
  label: string;
  onPress: () => void;
  /** Something new waits behind it. */
  dot?: boolean;
  disabled?: boolean;
}

/** A round button beside the text field. Its touch area fills the height of the row. */
export function RowButton({ icon, label, onPress, dot, disabled, ...others }: Props) {
  return (
    <Tap
      label={label}
      hitSlop={0}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, disabled && styles.disabled]}
      {...others}
    >
      <Picture name={icon} size={30 * W} />
      {dot && <Dot corner={[8, 2]} />}
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: { width: 36 * W, height: 50, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.4 },
});
