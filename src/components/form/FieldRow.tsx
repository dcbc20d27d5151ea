import type { ComponentProps } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors, Style, type, W } from '../theme';
import { EndInput } from './EndInput';

/** A row of a `Group` with a text field. */
export const FieldRow = ({ text, ...input }: ComponentProps<typeof EndInput> & { text: string }) => (
  <View style={styles.row}>
    <Text style={styles.label}>{text}</Text>
    <EndInput aria-label={text} {...input} />
  </View>
);

const styles = StyleSheet.create({
  row: { ...Style.Shared.item, minHeight: 54 * W, gap: 8 * W },
  label: { fontSize: type.body, color: colors.words },
});
