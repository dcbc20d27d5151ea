import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Field } from '../../../components/form/Field';
import { Waiting } from '../../../components/list/Waiting';
import { NightCard } from '../../../components/NightCard';
import { Picture } from '../../../components/Picture';
import { Group, Row } from '../../../components/Rows';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { colors, edge, row, type, W } from '../../../components/theme';
import { whenKnown } from '../../../components/whenKnown';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { thousands } from '../../../i18n/thousands';
import { translate } from '../../../i18n/translate';
import { payButton } from '../../../services/spending/checking';
import { withdrawal } from '../../../services/spending/credit';
import { yuan, yuanSign } from '../../../services/wallet/amounts';
import { moneyOf } from '../../../utils/text/typed';
import { leastMoney, mostMoney, ticketToMoney } from './conversion';
import { offerInvitation } from './offerInvitation';
import { usePayout } from './usePayout';
import { withdraw } from './withdraw';

/** The form of a withdrawal. */
export default observer(function GetAlipayScreen() {
  const { selfStore, appStore } = createStores();
  const { most, payout: account, failure, again } = usePayout();
  const [text, setText] = useState('');
  const [agreed, setAgreed] = useState(true);
  const screen = useScreen();
  useEffect(() => {
    offerInvitation();
  }, []);

  const { ticket = 0, withdraw_rate: rate = 0 } = selfStore.userInfo ?? {};
  const available = ticketToMoney(ticket, rate, appStore.backendConfig);

  const takeAll = () => {
    setText(String(Math.min(available, mostMoney)));
    if (available > mostMoney) ui.toast(translate('overMoneyText')); // why it isn't all
  };

  const next = async () => {
    const money = Number(text);
    if (!agreed) return ui.toast(translate('agreeProtocolToast'));
    if (money > available) return ui.toast(translate('settledExceedsTotalMoney'));
    if (money < leastMoney) return ui.toast(translate('withdrawLessThan100'));
    if (money > mostMoney) return ui.toast(translate('overMoneyText'));
    let tickets: number | undefined;
    const sheet = ui.show('withdrawConfirm', {
      withdrawMoney: money,
      onConfirm(agreed) {
        tickets = agreed;
        sheet.close();
      },
    });
    await sheet;
    if (tickets && (await withdraw(tickets, money))) screen.close();
  };

  return (
    <Screen title={translate('withdraw1')} form={{ contentContainerStyle: styles.page }}>
      <NightCard style={styles.card}>
        <View style={[styles.line, styles.first]}>
          <Text style={[styles.label, styles.nightLabel]}>
            {translate('withdrawMoney')} ({translate('withdrawMoneyAvailable')} {yuan(available)})
          </Text>
          <Tap onPress={takeAll}>
            <Text style={[styles.link, styles.nightLink]}>{translate('withdrawAll')}</Text>
          </Tap>
        </View>
        <View style={styles.line}>
          <Text style={styles.yuan}>{yuanSign}</Text>
          <Field
            autoFocus
            aria-label={translate('withdrawMoney')}
            inputMode="decimal"
            returnKeyType="done"
            value={text}
            onChangeText={(typed) => setText(moneyOf(typed))}
            style={styles.money}
          />
        </View>
      </NightCard>
      <Group>
        <Row
          text={translate('maxWithdraw')}
          note={
            <Text style={styles.label}>
              {whenKnown(most, yuan)} ({thousands(ticket)}
              {translate('ticket')})
            </Text>
          }
          value={translate('addMoney')}
          onPress={() => ui.open('WithdrawRatioScreen')}
        />
        <Row
          text={translate('alipay')}
          value={account.alipay_account}
          onPress={() => ui.open('GetCodeScreen')}
        />
      </Group>
      {failure && <Waiting tight failure={failure} onRetry={again} />}
      <Button
        {...payButton(withdrawal, translate('withdrawButton'), !Number(text))}
        onPress={next}
        style={styles.button}
      />
      <View style={styles.agree}>
        <Tap
          role="checkbox"
          aria-checked={agreed}
          label={translate('agree') + translate('withDrawProtocol')}
          onPress={() => setAgreed(!agreed)}
        >
          <Picture name={agreed ? 'couponSelectedImag' : 'couponUnSelectImag'} size={18 * W} />
        </Tap>
        <Text
          role="link"
          style={[styles.label, styles.terms]}
          onPress={() => ui.open('WithdrawAgreementScreen')}
        >
          {translate('agree')}
          <Text style={styles.link}>{translate('withDrawProtocol')}</Text>
        </Text>
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { paddingTop: 8 * W, paddingBottom: 32 * W },
  card: { padding: 16 * W },
  line: { ...row, gap: 8 * W },
  /** In front of the next line, which would cover a part of the touch area of "Withdraw All". */
  first: { zIndex: 1 },
  label: { flexShrink: 1, flexGrow: 1, fontSize: type.small, color: colors.softWords },
  link: { fontSize: type.small, color: colors.goldInk },
  nightLabel: { color: colors.nightSoftWords },
  nightLink: { color: colors.goldLight },
  yuan: { fontSize: 28 * W, fontWeight: '700', color: colors.goldLight },
  money: { flex: 1, height: 64 * W, fontSize: 36 * W, fontWeight: '700', color: colors.goldLight },
  button: { marginHorizontal: 16 * W, marginTop: 16 * W },
  agree: { ...row, gap: 13 * W, marginHorizontal: edge, marginVertical: 2 * W },
  terms: { paddingVertical: 14 * W },
});
