import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isUnanswered } from '../../api/ApiFailure';
import { userApi } from '../../api/userApi';
import { Button } from '../../components/Button';
import { Field } from '../../components/form/Field';
import { Heading } from '../../components/Heading';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { colors, edge, lineBelow, Style, type, W } from '../../components/theme';
import { buildSettings } from '../../core/buildSettings';
import { ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { underLoading } from '../../services/overlay/underLoading';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { hyphenateService } from '../../services/support/hyphenateService';

/** The bank details for a transfer, and the form with which the member announces it. */
export default observer(function BigMoneyScreen() {
  const [name, setName] = useState('');
  const [mayHaveArrived, setMayHaveArrived] = useState(false);
  const screen = useScreen();

  const submit = () =>
    underLoading(async () => {
      try {
        await userApi.createBigCharge({ username: name.trim() });
      } catch (failure) {
        if (isUnanswered(failure)) setMayHaveArrived(true);
        return tellRefusal(failure, { 403: 'reachVIP10Text' });
      }
      ui.toast(translate('transferRequest'), 'success');
      screen.close();
    });

  const { bankHolder: holder, bankName: bank, bankAccount: account } = buildSettings;
  const rows = [
    [format(translate('ACName'), { holder }), ''],
    [translate('openingBankTitle').trim(), format(translate('openingBankContent'), { bank })],
    [translate('ACTitle'), format(translate('ACContent'), { account })],
  ];
  return (
    <Screen
      right={{ text: translate('justHelp'), onPress: () => hyphenateService.present() }}
      form={{ contentContainerStyle: styles.page }}
    >
      <Heading text={translate('large')} edge={0} />
      <Text style={styles.tip}>{translate('transferToBankAccount')}</Text>
      {rows.map(([what, value]) => (
        <View key={what} style={styles.row}>
          <Text style={styles.what}>{what}</Text>
          {!!value && (
            <Text selectable style={styles.value}>
              {value}
            </Text>
          )}
        </View>
      ))}
      <Text style={[styles.tip, styles.below]}>{translate('enterACNameOfBank')}</Text>
      <Field
        autoFocus
        aria-label={translate('enterACNameOfBank')}
        placeholder={translate('pleaseInput')}
        value={name}
        onChangeText={setName}
        returnKeyType="done"
        style={styles.field}
      />
      {mayHaveArrived && (
        <Text role="alert" style={[styles.tip, styles.doubt]}>
          {translate('transferMayHaveArrived')}
        </Text>
      )}
      <Button text={translate('transfer')} disabled={!name.trim()} onPress={submit} style={styles.button} />
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { paddingHorizontal: edge, paddingBottom: 32 * W },
  tip: { fontSize: type.small, color: colors.softWords },
  below: { marginTop: 30 * W },
  doubt: { marginTop: 12 * W, color: colors.words },
  row: { ...Style.Shared.accountItem, gap: 12 * W },
  what: { fontSize: type.body, color: colors.words },
  value: { flex: 1, textAlign: 'right', fontSize: type.body, color: colors.words },
  field: { ...lineBelow, height: 48 * W, fontSize: 16 * W },
  button: { marginTop: 40 * W },
});
