import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { colors, W } from '../../../components/theme';

/** Grows with its text. */
export const TextArea = ({ placeholder, ...rest }: TextInputProps & { placeholder: string }) => (
  <TextInput
    autoFocus
    multiline
    aria-label={placeholder}
    placeholder={placeholder}
    placeholderTextColor={colors.nightSoftWords}
    {...rest}
    style={[styles.field, rest.style]}
  />
);

const styles = StyleSheet.create({
  field: {
    minHeight: 52 * W,
    paddingVertical: 12 * W,
    fontSize: 18 * W,
    lineHeight: 26 * W,
    textAlignVertical: 'top',
    color: colors.nightWords,
    borderBottomWidth: 1,
    borderBottomColor: colors.gold,
    outlineStyle: 'none' as 'solid',
  },
});
