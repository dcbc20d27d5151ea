import { useEffect, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '../../components/Tap';
import { centred, colors, row, W } from '../../components/theme';

const most = 99;
const pace = 100;

interface Props {
  value: number;
  onChange: (value: number) => void;
  /** What is counted. */
  label: string;
}

/** One more, one less; a finger that stays goes on counting. */
export function NumberStepper({ value, onChange, label }: Props) {
  const current = useRef(value);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  const stop = () => clearInterval(timer.current);
  useEffect(() => () => clearInterval(timer.current), []);

  const step = (by: number) => {
    current.current = Math.min(most, Math.max(1, current.current + by));
    onChange(current.current);
  };
  const button = (by: 1 | -1) => (
    <Tap
      label={`${label} ${by > 0 ? '+' : '−'}1`}
      onPress={() => step(by)}
      onLongPress={() => {
        stop();
        timer.current = setInterval(() => step(by), pace);
      }}
      onPressOut={stop}
      style={[styles.button, by > 0 && styles.plus]}
    >
      <Text style={[styles.sign, by > 0 && styles.onGold]}>{by > 0 ? '+' : '−'}</Text>
    </Tap>
  );
  return (
    <View style={styles.row}>
      {button(-1)}
      <Text style={styles.number} aria-live="polite">
        {value}
      </Text>
      {button(1)}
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
