import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { Refusals } from '../../../services/refusal/tellRefusal';
import { withdrawal } from '../../../services/spending/credit';
import { spend } from '../../../services/spending/spend';

/** Yuan in one withdrawal. */
export const leastMoney = 100;
export const mostMoney = 10_000;

async function askForIdentity(): Promise<void> {
  const { type } = await ui.ask({
    type: 2,
    title: translate('pleaseFinishIdentityVerification'),
    content: translate('accordanceWithLaws'),
    btnString: translate('startIdentityVerification'),
    cancelString: translate('cancel'),
  });
  if (type === 'confirm') ui.open('UserIdentifyScreen');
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

/** Pays out so many tickets. True when the service has taken them. */
export async function withdraw(tickets: number): Promise<boolean> {
  const { paid } = await spend(withdrawal, { tickets }, tickets, { loading: true, refusals });
  if (paid) ui.toast(translate('settlementApplicationHasBeenSubmitted'), 'success');
  return paid;
}
