import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Waiting } from '../../../components/list/Waiting';
import { Picture } from '../../../components/Picture';
import { Group, Row } from '../../../components/Rows';
import { Screen } from '../../../components/screen/Screen';
import { PageScroll } from '../../../components/screen/TickerRoom';
import { colors, row, type, W } from '../../../components/theme';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { whenKnown } from '../../../components/whenKnown';
import { isYes } from '../../../core/enums';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { isChecking } from '../../../services/spending/checking';
import { exchange } from '../../../services/spending/credit';
import { yuan } from '../../../services/wallet/amounts';
import { formatMoneyForWithdraw } from '../../../utils/money';
import { chooseExchange } from './exchange';
import { openWithdrawal } from './openWithdrawal';
import { usePayout } from './usePayout';

const lowRate = 60;

/**
 * The ways to use received credits: women can withdraw money, and everybody can exchange them for diamonds.
 */
export default observer(function GetPayScreen() {
  const { selfStore } = createStores();
  const [isWoman] = useState(selfStore.isWoman());
  useEffect(() => {
    selfStore.refresh();
  }, [selfStore]);
  return (
    <Screen title={translate(isWoman ? 'withdraw1' : 'Convert')}>
      <PageScroll contentContainerStyle={styles.page}>{isWoman ? <Withdraw /> : <Exchange />}</PageScroll>
    </Screen>
  );
});

const Exchange = observer(() => (
  <Group money>
    <Row text={translate('forTheExchangeCredits')} value={whenKnown(createStores().selfStore.userTicket)} />
    <ExchangeRow />
  </Group>
));

const ExchangeRow = observer(() => {
  const isOpen = isChecking(exchange);
  return (
    <Row
      text={translate('Convert')}
      value={isOpen ? translate('checkingPayment') : undefined}
      onPress={isOpen ? undefined : chooseExchange}
    />
  );
});

const Withdraw = observer(() => {
  const { most, payout: account, failure, again } = usePayout();
  const self = createStores().selfStore.userInfo!;
  const isKnown = account.flag_identity !== undefined;
  const isVerified = isYes(account.flag_identity);
  const isLow = Number(self.withdraw_rate) < lowRate;
  return (
    <>
      <View style={styles.self}>
        <UserAvatar user={self} size={58 * W} vip="right" />
        <Text numberOfLines={1} style={styles.name}>
          {self.nickname}
        </Text>
      </View>
      <Group money>
        <Row
          text={translate('maxWithdraw')}
          value={whenKnown(most, (sum) => yuan(formatMoneyForWithdraw(sum)))}
          onPress={() => openWithdrawal(account)}
        />
        <ExchangeRow />
        <Row
          text={translate('currentWithdrawPercent')}
          note={
            isLow && (
              <View style={styles.low}>
                <Picture name="profile_tip" size={12 * W} />
                <Text style={styles.lowText}>
                  {translate('littleCurrentWithdraw')} {translate('littleCurrentWithdraw2')}
                </Text>
              </View>
            )
          }
          value={whenKnown(self.withdraw_rate, (rate) => `${rate}%`)}
          onPress={() => ui.open('WithdrawRatioScreen')}
        />
        <Row
          text={translate('withdrawalRecord')}
          value={whenKnown(account.withdraw_money, (sum) => `${translate('hasWithdrawed')} ${yuan(sum)}`)}
          onPress={() => ui.open('AlipayListScreen')}
        />
        <Row
          text={translate('identityVerification')}
          value={whenKnown(account.flag_identity, () =>
            translate(isVerified ? 'hasDoneUserId' : 'unDoneUserId'),
          )}
          onPress={isVerified || !isKnown ? undefined : () => ui.open('UserIdentifyScreen')}
        />
      </Group>
      {failure && <Waiting tight failure={failure} onRetry={again} />}
    </>
  );
});

const styles = StyleSheet.create({
  page: { paddingTop: 12 * W, paddingBottom: 32 * W },
  self: { alignItems: 'center', gap: 8 * W, paddingBottom: 20 * W },
  name: { maxWidth: 200 * W, fontSize: 17 * W, fontWeight: '600', color: colors.words },
  low: { ...row, gap: 4 * W },
  lowText: { flexShrink: 1, fontSize: type.tiny, color: colors.gold },
});
