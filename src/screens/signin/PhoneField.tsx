import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { ClearButton } from '../../components/form/ClearButton';
import { Field } from '../../components/form/Field';
import { Tap } from '../../components/Tap';
import { centred, colors, touch, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { readNumber } from '../../utils/phoneNumber';
import { areaCodes } from '../../utils/text/getCountryName';
import { fieldStyles } from './fieldStyles';

interface Props {
  mobile: string;
  onChange: (mobile: string) => void;
  placeholder?: TextKey;
  autoFocus?: boolean;
  onSubmit?: () => void;
  /** False where the area code stands in a row of its own. */
  withArea?: boolean;
  /** True while the page fades out: the field then has no label for screen readers and ignores input. */
  leaving?: boolean;
}

/** Opens the list of area codes, in the navigation stack that the member is in. */
export function openAreas(): void {
  const page = createStores().appStore.rootRoute === 'App' ? 'CodeAreaScreen' : 'CodeArea';
  ui.open(page);
}

/** The input of a phone number, with its area code and a button to clear it. */
export const PhoneField = observer(function PhoneField(props: Props) {
  const {
    mobile,
    onChange,
    placeholder = 'phoneNumber',
    withArea = true,
    leaving,
    autoFocus,
    onSubmit,
  } = props;
  const { authStore } = createStores();
  const { codeArea } = authStore;
  const write = (text: string) => {
    const { areaCode, mobile } = readNumber(text, areaCodes);
    if (areaCode) authStore.chooseCodeArea(areaCode);
    onChange(mobile);
  };
  return (
    <View style={fieldStyles.row}>
      {withArea && (
        <Tap label={`${translate('countryArea')} ${codeArea}`} style={styles.code} onPress={openAreas}>
          <Text style={styles.codeText}>{codeArea}</Text>
        </Tap>
      )}
      <Field
        aria-label={leaving ? undefined : translate(placeholder)}
        autoFocus={autoFocus}
        value={mobile}
        onChangeText={write}
        onSubmitEditing={onSubmit}
        editable={!leaving}
        placeholder={translate(placeholder)}
        dark
        keyboardType="phone-pad"
        autoComplete="tel"
        style={fieldStyles.input}
      />
      {mobile !== '' && <ClearButton icon="mobileClose" onPress={() => onChange('')} style={styles.clear} />}
    </View>
  );
});

const styles = StyleSheet.create({
  code: { minWidth: 56 * W, height: touch, justifyContent: 'center' },
  codeText: { fontSize: 17 * W, color: colors.goldLight },
  clear: { ...centred, width: touch, height: touch },
});
