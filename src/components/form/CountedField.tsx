import { StyleSheet, Text, type TextInputProps, View } from 'react-native';
import { colors, hairline, edge as pageEdge, type, W } from '../theme';
import { Field } from './Field';

interface Props extends Omit<TextInputProps, 'style' | 'multiline'> {
  value: string;
  /** Shown in the corner of the field; by default the number of characters that are left. */
  count?: string | number;
  /** The return key begins a new line instead of closing the keyboard. */
  lines?: boolean;
  /** The margin at both sides: zero where the page has one already. */
  edge?: number;
  dark?: boolean;
}

/** A field for a few sentences, in a box with a counter. */
export const CountedField = ({
  edge = pageEdge,
  value,
  maxLength,
  lines,
  count = maxLength && maxLength - value.length,
  dark,
  ...field
}: Props) => (
  <View style={[styles.box, dark && styles.dark, { marginHorizontal: edge }]}>
    <Field
      multiline
      submitBehavior={lines ? 'newline' : 'blurAndSubmit'}
      returnKeyType={lines ? 'default' : 'done'}
      dark={dark}
      {...field}
      value={value}
      maxLength={maxLength}
      style={styles.field}
    />
    {count !== undefined && <Text style={[styles.count, dark && styles.quiet]}>{count}</Text>}
  </View>
);

const styles = StyleSheet.create({
  box: {
    height: 130 * W,
    padding: 14 * W,
    borderRadius: 10 * W,
    borderWidth: hairline,
    borderColor: colors.line,
    backgroundColor: colors.card,
  },
  dark: { borderColor: colors.nightLine, backgroundColor: colors.nightCard },
  field: { flex: 1, fontSize: 16 * W, lineHeight: 23 * W },
  count: { textAlign: 'right', fontSize: type.small, color: colors.softWords },
  quiet: { color: colors.nightSoftWords },
});
