import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Button } from '../../../components/Button';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { colors, type, W } from '../../../components/theme';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { underLoading } from '../../../services/overlay/underLoading';
import { codeOf } from '../../../utils/text/typed';
import { bind } from './bind';
import { NamedField } from './NamedField';

/** The form of the account to which money is paid out. */
export default observer(function BindAlipayScreen({ route }: PageProps<'BindAlipayScreen'>) {
  const { type: reason } = route.params;
  const [account, setAccount] = useState('');
  const [name, setName] = useState('');
  const screen = useScreen();
  const body = { alipay_account: account, true_name: name.trim() };
  return (
    <Screen title={translate('bindAlipayAccount')} form={{}}>
      <NamedField
        autoFocus
        label={translate('aliPay')}
        value={account}
        onChangeText={(text) => setAccount(codeOf(text))}
      />
      <NamedField label={translate('realName')} value={name} onChangeText={setName} />
      <Tap style={styles.passport} onPress={() => ui.open('BindAlipayPassportScreen', { type: reason })}>
        <Text style={styles.link}>{translate('passportWithdrawText')}</Text>
      </Tap>
      <Button
        text={translate('link')}
        disabled={!body.alipay_account || !body.true_name}
        onPress={() => underLoading(() => bind(body, screen, reason === 'bind' ? 1 : 2))}
        style={styles.button}
      />
      <Text style={styles.tip}>
        {translate('payInfo1')}
        <Text style={styles.bold}>{translate('payInfo2')}</Text>
        {translate('payInfo3')}
      </Text>
    </Screen>
  );
});

const styles = StyleSheet.create({
  passport: { alignSelf: 'flex-start', margin: 16 * W },
  link: { fontSize: type.small, color: colors.goldInk },
  button: { marginHorizontal: 16 * W, marginTop: 16 * W },
  tip: { margin: 16 * W, fontSize: type.small, lineHeight: 19 * W, color: colors.softWords },
  bold: { fontWeight: '700', color: colors.words },
});
