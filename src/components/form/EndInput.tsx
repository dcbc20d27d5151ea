import { StyleSheet, type TextInputProps } from 'react-native';
import { replaceSpaceForIOSRight } from '../../utils/text/text';
import { W } from '../theme';
import { Field } from './Field';

interface Props extends TextInputProps {
  value: string;
  onChangeText: (text: string) => void;
}

/** A field at the end of a line, with its text at the right. */
export const EndInput = ({ value, onChangeText, style, ...rest }: Props) => (
  <Field
    {...rest}
    value={replaceSpaceForIOSRight(value)}
    onChangeText={(text) => onChangeText(text.replace(/\u00A0/g, ' '))}
    style={[styles.input, style]}
  />
);

const styles = StyleSheet.create({
  input: { flex: 1, height: 48 * W, textAlign: 'right', fontSize: 16 * W },
});
