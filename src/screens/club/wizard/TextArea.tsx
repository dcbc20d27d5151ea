import { StyleSheet, type TextInputProps } from 'react-native';
import { Field, growing } from '../../../components/form/Field';
import { colors, W } from '../../../components/theme';

/** A text field that grows with its text. */
export const TextArea = ({ placeholder, ...rest }: TextInputProps & { placeholder: string }) => (
  <Field autoFocus multiline placeholder={placeholder} dark {...rest} style={[styles.field, rest.style]} />
);

const styles = StyleSheet.create({
  field: {
    ...growing,
    minHeight: 52 * W,
    paddingVertical: 12 * W,
    fontSize: 18 * W,
    lineHeight: 26 * W,
    borderBottomWidth: 1,
    borderBottomColor: colors.gold,
  },
});
