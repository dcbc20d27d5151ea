import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, Text, type TextInputProps, View } from 'react-native';
import { Card } from '../dialog/Card';
import { colors, row, W } from '../theme';
import { Field } from './Field';

interface Props extends TextInputProps {
  title: string;
  buttons: ComponentProps<typeof Card>['buttons'];
  /** Why the amount isn't accepted. */
  error?: string;
  /** The amount's unit: `sign` stands before the amount, `unit` after it. */
  sign?: string;
  unit?: ReactNode;
  /** Shown between the title and the amount. */
  about?: ReactNode;
  /** Shown below the amount. */
  price?: ReactNode;
}

/** The card of a dialog that asks for an amount. */
export const AmountCard = ({ title, error, sign, unit, about, price, buttons, ...field }: Props) => (
  <Card title={title} buttons={buttons}>
    {about}
    <Text role="alert" style={styles.error}>
      {error}
    </Text>
    <View style={styles.line}>
      {sign && <Text style={styles.sign}>{sign}</Text>}
      <Field
        inputMode="numeric"
        returnKeyType="done"
        aria-label={title}
        placeholder="0"
        {...field}
        style={[styles.field, !!error && styles.wrong]}
      />
      {unit}
    </View>
    {price}
  </Card>
);

const styles = StyleSheet.create({
  error: {
    minHeight: 20 * W,
    fontSize: 13 * W,
    textAlign: 'center',
    color: colors.danger,
  },
  line: { ...row, marginHorizontal: 36 * W, borderBottomWidth: 1, borderBottomColor: colors.gold },
  sign: { fontSize: 20 * W, color: colors.words },
  field: { flex: 1, height: 48 * W, fontSize: 24 * W, fontWeight: '600', textAlign: 'center' },
  wrong: { color: colors.danger },
});
