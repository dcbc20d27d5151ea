import type { ComponentProps } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { EndInput } from '../../../components/form/EndInput';
import { colors, Style, type, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';

interface Props extends ComponentProps<typeof EndInput> {
  label: string;
  /** Puts the field below its label, so that a long label leaves room for the whole input. */
  below?: boolean;
}

/** A named line of a form. */
export const NamedField = ({ label, below, ...input }: Props) => (
  <View style={[styles.row, below && styles.below]}>
    <Text style={styles.label}>{label}</Text>
    <EndInput
      aria-label={label}
      placeholder={translate('pleaseInput')}
      placeholderTextColor={colors.softWords}
      returnKeyType="done"
      style={below && styles.wide}
      {...input}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { ...Style.Shared.accountItem, marginHorizontal: 16 * W, gap: 12 * W },
  below: { height: 'auto', flexDirection: 'column', alignItems: 'stretch', gap: 4 * W, paddingTop: 16 * W },
  wide: { flexGrow: 0, flexShrink: 0, flexBasis: 48 * W, textAlign: 'left' },
  label: { flexShrink: 1, fontSize: type.body, color: colors.words },
});
