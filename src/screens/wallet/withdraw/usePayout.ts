import { useState } from 'react';
import { type WithdrawUser, withdrawApi } from '../../../api/withdrawApi';
import { useChange } from '../../../components/useChange';
import { useFreshLoad } from '../../../components/useLoad';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { ticketToMoney } from './conversion';

/**
 * Loads the member's payout account and the maximum withdrawal. Both are unknown while there is a `failure`.
 */
export function usePayout() {
  const { appStore, selfStore } = createStores();
  const [payout, setPayout] = useState<Partial<WithdrawUser>>({});
  // Load the payout account and the maximum withdrawal again on return to the page: the member may have
  // withdrawn money or verified the identity meanwhile.
  const [failure, again] = useFreshLoad(async () => {
    const [answer] = await Promise.all([
      withdrawApi.getWithdrawUserBaseInfo(),
      appStore.updateBackendConifgWithApi(),
    ]);
    setPayout(answer);
  }, [appStore]);
  // Loads the maximum again when the credit changes: a payout that the bank has rejected returns as credit.
  useChange(selfStore, 'userTicket', again);
  // Show a new payout account at once, even if loading it from the service fails.
  useChange(
    eventConfig,
    'bindAlipayEvent',
    (bound) =>
      bound && setPayout((old) => ({ ...old, true_name: bound.trueName, alipay_account: bound.account })),
  );
  const { max_withdraw_ratio: best } = payout;
  const { backendConfig: config } = appStore;
  const most = best && config && ticketToMoney(selfStore.userTicket, best, config);
  return { payout, most, failure, again };
}
