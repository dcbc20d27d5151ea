import { StyleSheet, Text, type TextInputProps, View } from 'react-native';
import { colors, hairline, edge as pageEdge, type, W } from '../theme';
import { Field } from './Field';

interface Props extends Omit<TextInputProps, 'style' | 'multiline'> {
  value: string;
  /** What stands in the corner. Without it, how much may follow. */
  count?: string | number;
  /** The return key begins a new line, and doesn't end the writing. */
  lines?: boolean;
  /** Zero where the page itself keeps its distance from the edge. */
  edge?: number;
  dark?: boolean;
}

/** A few sentences in a box. */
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
