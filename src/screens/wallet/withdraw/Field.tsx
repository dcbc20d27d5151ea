import type { ComponentProps } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { EndInput } from '../../../components/form/EndInput';
import { colors, Style, type, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';

/** A named line of a form. */
export const Field = ({ label, ...input }: ComponentProps<typeof EndInput> & { label: string }) => (
  <View style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    <EndInput
      aria-label={label}
      placeholder={translate('pleaseInput')}
      placeholderTextColor={colors.grey}
      returnKeyType="done"
      {...input}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { ...Style.Shared.accountItem, marginHorizontal: 16 * W, gap: 12 * W },
  label: { flexShrink: 1, fontSize: type.body, color: colors.inkSoft },
});
