import { StyleSheet, Text, View } from 'react-native';
import { clamp } from '../../components/clamp';
import { Tap } from '../../components/Tap';
import { centred, colors, row, W } from '../../components/theme';
import { useRepeat } from '../../components/useRepeat';

const most = 99;
const repeatInterval = 100;

interface Props {
  value: number;
  onChange: (value: number) => void;
  /** The name of what is counted, for screen readers. */
  label: string;
}

/** Buttons that increase and decrease a number. They repeat while they are held. */
export function NumberStepper({ value, onChange, label }: Props) {
  const step = (by: number) => onChange(clamp(value + by, 1, most));
  const less = useRepeat(() => step(-1), repeatInterval);
  const more = useRepeat(() => step(1), repeatInterval);
  return (
    <View style={styles.row}>
      <Tap label={`${label} −1`} {...less} style={styles.button}>
        <Text style={styles.sign}>−</Text>
      </Tap>
      <Text style={styles.number} aria-live="polite">
        {value}
      </Text>
      <Tap label={`${label} +1`} {...more} style={[styles.button, styles.plus]}>
        <Text style={[styles.sign, styles.onGold]}>+</Text>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...row, width: 160 * W, height: 42 * W },
  button: {
    ...centred,
    width: '32.5%',
    height: '100%',
    borderRadius: 6 * W,
    borderWidth: 1,
    borderColor: colors.gold,
  },
  plus: { backgroundColor: colors.gold },
  sign: { fontSize: 20 * W, color: colors.gold },
  onGold: { color: colors.onGold },
  number: { flex: 1, textAlign: 'center', fontSize: 18 * W, fontWeight: '600', color: colors.nightWords },
});
