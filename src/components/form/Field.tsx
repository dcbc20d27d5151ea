import type { ComponentPropsWithRef } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { withoutDirections } from '../../i18n/isolated';
import { textField } from '../../platform/textField';
import { expectChange } from '../sight';
import { colors } from '../theme';

interface Props extends ComponentPropsWithRef<typeof TextInput> {
  dark?: boolean;
}

/** The style of a field that grows with its text in a browser. On phones, fields do so by themselves. */
export const growing: object = { fieldSizing: 'content' };

/**
 * The base of all text fields. Screen readers read the placeholder as its name, unless it has a label. Pasted
 * texts lose their invisible signs of direction: phone numbers often bring some.
 */
export const Field = ({ dark, style, onChangeText, ...rest }: Props) => (
  <TextInput
    aria-label={rest.placeholder}
    placeholderTextColor={dark ? colors.nightSoftWords : colors.softWords}
    {...textField.keepsTouch}
    {...rest}
    onChangeText={(text) => {
      expectChange();
      onChangeText?.(withoutDirections(text));
    }}
    style={[styles.field, dark && styles.dark, rest.multiline && styles.tall, style]}
  />
);

const styles = StyleSheet.create({
  field: {
    minWidth: 0, // browsers give fields a minimum width, too wide for a row
    color: colors.words,
    outlineStyle: 'none' as 'solid', // no focus ring: the cursor shows where the focus is
  },
  dark: { color: colors.nightWords },
  tall: { textAlignVertical: 'top' },
});
