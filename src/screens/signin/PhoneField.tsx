import { observer } from 'mobx-react-lite';
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native';
import { colors, touch, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { digitsOnly } from '../../utils/phoneNumber';
import { fields } from './fields';

interface Props {
  mobile: string;
  onChange: (mobile: string) => void;
  placeholder?: TextKey;
  autoFocus?: boolean;
  onSubmit?: () => void;
}

/** A phone number with its area code, and a way to empty it. */
export const PhoneField = observer(function PhoneField(props: Props) {
  const { mobile, onChange, placeholder = 'phoneNumber', autoFocus, onSubmit } = props;
  const { codeArea } = createStores().authStore;
  return (
    <View style={fields.row}>
      <Pressable
        role="button"
        aria-label={`${translate('countryArea')} ${codeArea}`}
        style={styles.code}
        onPress={() => ui.open('CodeArea', undefined, 'CodeArea')}
      >
        <Text style={styles.codeText}>{codeArea}</Text>
      </Pressable>
      <TextInput
        aria-label={translate(placeholder)}
        autoFocus={autoFocus}
        value={mobile}
        onChangeText={(text) => onChange(digitsOnly(text))}
        onSubmitEditing={onSubmit}
        placeholder={translate(placeholder)}
        placeholderTextColor={colors.greyLight}
        keyboardType="phone-pad"
        autoComplete="tel"
        style={fields.input}
      />
      {mobile !== '' && (
        <Pressable
          role="button"
          aria-label={translate('clear')}
          style={styles.clear}
          onPress={() => onChange('')}
        >
          <Text style={styles.cross}>×</Text>
        </Pressable>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  code: { minWidth: 56 * W, height: touch, justifyContent: 'center' },
  codeText: { fontSize: 17 * W, color: colors.goldLight },
  clear: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
  cross: { fontSize: 22 * W, color: colors.greyLight },
});
