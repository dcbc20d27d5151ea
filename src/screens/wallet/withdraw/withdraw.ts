import { withdrawApi } from '../../../api/withdrawApi';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { underLoading } from '../../../services/overlay/underLoading';
import { type Refusals, tellRefusal } from '../../../services/refusal/tellRefusal';
import { paying } from '../../../services/wallet/paying';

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
  'Amount Error': 'withdrawAmountZeroError',
  'Amount Limit': 'amountLimitError',
};

/** Pays out so many tickets. True when the service has taken them. */
export async function withdraw(tickets: number): Promise<boolean> {
  try {
    const answer = await underLoading(() => paying(tickets, () => withdrawApi.withdraw(tickets), 'ticket'));
    if (answer) createStores().selfStore.updateUserInfoTicket(Number(answer.remain_ticket));
    ui.toast(translate('settlementApplicationHasBeenSubmitted'), 'success');
    return true;
  } catch (failure) {
    tellRefusal(failure, refusals);
    return false;
  }
}
