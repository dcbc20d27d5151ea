import { StyleSheet, Text, type TextInputProps, View } from 'react-native';
import { colors, hairline, type, W } from '../theme';
import { Field } from './Field';

interface Props extends Omit<TextInputProps, 'style' | 'multiline'> {
  'aria-label': string;
  value: string;
  maxLength: number;
  onChangeText: (text: string) => void;
  /** What stands in the corner: how much is written, or how much may follow. */
  count: string | number;
}

/** A few sentences in a box, which takes no more than it has room for. */
export const CountedField = ({ count, ...field }: Props) => (
  <View style={styles.box}>
    <Field multiline submitBehavior="blurAndSubmit" returnKeyType="done" {...field} style={styles.field} />
    <Text style={styles.count}>{count}</Text>
  </View>
);

const styles = StyleSheet.create({
  box: {
    height: 130 * W,
    marginHorizontal: 16 * W,
    padding: 12 * W,
    borderRadius: 8 * W,
    borderWidth: hairline,
    borderColor: colors.line,
  },
  field: { flex: 1, fontSize: 16 * W, lineHeight: 23 * W },
  count: { textAlign: 'right', fontSize: type.small, color: colors.softWords },
});
