import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import type { ViewProps } from '../../../components/overlay/views';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { colors, Style, type, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { format } from '../../../i18n/format';
import { thousands } from '../../../i18n/thousands';
import { translate } from '../../../i18n/translate';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { yuan } from '../../../services/wallet/amounts';
import { PaySheetFrame } from '../PaySheetFrame';
import { openTasks, rateParts, shareOf, withAllTasks } from './rates';
import { doRateTask, keepsSheetOpen } from './rateTasks';
import { agree, payoutNow } from './withdraw';

const lowRate = 60;

/** Confirms a withdrawal: shows the parts of the payout and what would raise it, and then pays out. */
export default observer(function WithdrawConfirmSheet({
  withdrawMoney,
  onConfirm,
  close,
}: ViewProps<'withdrawConfirm'>) {
  const { withdrawRatioStore: rates, lifestyleListStore } = createStores();
  useEffect(() => {
    rates.getWithdrawRatioList();
    // Preloads the lifestyle page, where the member can raise the payout rate. If that fails, opening the
    // page tries again.
    lifestyleListStore.preLoadLifestyle().catch(() => {});
  }, [rates, lifestyleListStore]);

  /** The member's total payout rate; 0 until it is loaded. */
  const total = rates.data.total_withdraw_rate ?? 0;
  const payout = payoutNow(withdrawMoney);
  const money = (rate: number) => shareOf(payout.money, total, rate);

  const confirm = async () => {
    if (total && total < lowRate) {
      const { type: answer } = await ui.ask(
        dialogOf('getMore', 'getMoreContent', 'goToInviteFriendButton', 'continueWithdraw'),
      );
      if (answer === 'confirm') ui.show('inviteQr', {});
      if (answer !== 'cancel') return;
    }
    if (await agree(withdrawMoney, payout)) onConfirm(payout.tickets);
  };

  return (
    <PaySheetFrame title={translate('withdrawTitle')} onClose={close}>
      <Text style={styles.sum}>{yuan(payout.money)}</Text>
      <Text style={styles.most}>
        {format(translate('creditsNumber'), { num: payout.tickets })}
        {total > 0 && ` · ${translate('maxWithdraw')} ${yuan(money(withAllTasks(rates.data, rates.result)))}`}
      </Text>
      <ScrollView style={styles.list}>
        {rateParts(rates.data, rates.result).map(({ name, rate, less }) => (
          <View key={name} style={styles.row}>
            <Text style={[styles.name, less && styles.warning]}>
              {name} {less ? '-' : '+'}
              {rate}%
            </Text>
            <Text style={[styles.name, less && styles.warning]}>
              {less ? '-' : '+'} {thousands(money(rate))}
            </Text>
          </View>
        ))}
        {openTasks(rates.result).map(({ id, name, rate }) => (
          <Tap
            key={id}
            style={styles.row}
            onPress={() => {
              if (!keepsSheetOpen(id)) close();
              doRateTask(id);
            }}
          >
            <Text style={[styles.name, styles.grow]}>{name}</Text>
            <Text style={styles.extra}>
              {translate('extraNum')} {yuan(money(rate))}
            </Text>
            <Picture name="arrow_right_grey_icon" />
          </Tap>
        ))}
      </ScrollView>
      <Text style={styles.tax}>{translate('withdrawTaxTip')}</Text>
      <Button text={translate('confirmWithdraw')} onPress={confirm} style={styles.button} />
    </PaySheetFrame>
  );
});

const styles = StyleSheet.create({
  sum: { textAlign: 'center', fontSize: 34 * W, fontWeight: '700', color: colors.words },
  most: {
    marginTop: 4 * W,
    marginBottom: 12 * W,
    textAlign: 'center',
    fontSize: type.small,
    color: colors.softWords,
  },
  list: { maxHeight: 0.45 * Style.Constants.windowHeight },
  row: { ...Style.Shared.item, minHeight: 46 * W, gap: 8 * W, justifyContent: 'space-between' },
  grow: { flex: 1 },
  name: { flexShrink: 1, fontSize: type.body, color: colors.words },
  warning: { color: colors.danger },
  extra: { fontSize: type.small, color: colors.goldInk },
  tax: { marginTop: 10 * W, textAlign: 'center', fontSize: type.small, color: colors.danger },
  button: { margin: 16 * W },
});
