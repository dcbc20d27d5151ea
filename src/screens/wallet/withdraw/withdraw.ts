import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { format } from '../../../i18n/format';
import { translate } from '../../../i18n/translate';
import { confirm } from '../../../services/overlay/dialogOf';
import { underLoading } from '../../../services/overlay/underLoading';
import type { Refusals } from '../../../services/refusal/tellRefusal';
import { withdrawal } from '../../../services/spending/credit';
import { spend } from '../../../services/spending/spend';
import { type Payout, payoutOf } from './conversion';

async function askForIdentity(): Promise<void> {
  if (await confirm('pleaseFinishIdentityVerification', 'accordanceWithLaws', 'startIdentityVerification'))
    ui.open('UserIdentifyScreen');
}

const refusals: Refusals = {
  'Tikect Not Enough': 'settledExceedsTotalMoney',
  'Male Vip Limit': { title: 'temporarySettlementFailure', content: 'menVIP5', button: 'confirm' },
  'Daily Limit': 'forPolicyLimitAUserCanSettleOnly',
  'Without Identity Auth': askForIdentity,
  'Without Account': () => ui.open('BindAlipayScreen', { type: 'bind' }),
  'Amount Error': 'withdrawAmountZeroError',
  'Amount Limit': 'amountLimitError',
};

/** Returns the current payout for a requested amount in yuan. */
export function payoutNow(asked: number): Payout {
  const { appStore, selfStore } = createStores();
  const { ticket, withdraw_rate } = selfStore.userInfo ?? {};
  return payoutOf(asked, ticket, withdraw_rate ?? 0, appStore.backendConfig);
}

/**
 * Checks that the payout is still what the member has read. If the rate has changed, shows the new amount and
 * resolves to false.
 */
export async function agree(asked: number, read: Payout): Promise<boolean> {
  const { appStore, withdrawRatioStore } = createStores();
  const isKnown = await underLoading(async () => {
    const config = appStore.updateBackendConifgWithApi().then(Boolean, () => false);
    return (await withdrawRatioStore.updateWithdrawRatioList()) && config;
  });
  const { tickets, money } = payoutNow(asked);
  if (!isKnown) ui.toast(translate('yourNetworkIsNotStable'));
  else if (tickets === read.tickets && money === read.money) return true;
  else ui.toast(format(translate('payoutChanged'), { money, tickets }), 'meanwhile');
  return false;
}

/** Requests so much money, in yuan, for earned tickets. Resolves to whether the service has accepted it. */
export async function withdraw(tickets: number, money: number): Promise<boolean> {
  const { paid, isTold } = await spend(withdrawal, { tickets, money }, tickets, { loading: true, refusals });
  if (paid && !isTold) ui.toast(translate('settlementApplicationHasBeenSubmitted'), 'success');
  return paid;
}
