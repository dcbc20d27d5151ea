import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { colors, Style, type, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';

/** A named line of a form. */
export const Field = ({ label, ...input }: TextInputProps & { label: string }) => (
  <View style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    <TextInput
      aria-label={label}
      placeholder={translate('pleaseInput')}
      placeholderTextColor={colors.grey}
      returnKeyType="done"
      style={styles.input}
      {...input}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { ...Style.Shared.accountItem, marginHorizontal: 16 * W, gap: 12 * W },
  label: { flexShrink: 1, fontSize: type.body, color: colors.inkSoft },
  input: {
    flex: 1,
    minWidth: 120 * W,
    height: 52 * W,
    textAlign: 'right',
    fontSize: 16 * W,
    color: colors.ink,
    outlineStyle: 'none' as 'solid',
  },
});
