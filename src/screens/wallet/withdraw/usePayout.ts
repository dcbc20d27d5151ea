import { reaction } from 'mobx';
import { useEffect, useState } from 'react';
import { type WithdrawUser, withdrawApi } from '../../../api/withdrawApi';
import { useWhileFront } from '../../../components/screen/useScreen';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { ticketToMoney } from './conversion';

/** Where the member's money goes, and by which rate. Nothing is known until the service has answered. */
export function usePayout(): Partial<WithdrawUser & { most: number }> {
  const { appStore, selfStore } = createStores();
  const [payout, setPayout] = useState<Partial<WithdrawUser>>({});
  // Coming back, money may have been taken out, or the identity verified.
  useWhileFront(() => {
    withdrawApi.getWithdrawUserBaseInfo().then(setPayout, () => {});
    appStore.updateBackendConifgWithApi().catch(() => {});
    return undefined;
  });
  // An account that has just been bound counts at once, even when the service can't be asked again.
  useEffect(
    () =>
      reaction(
        () => eventConfig.bindAlipayEvent,
        (bound) =>
          bound && setPayout((old) => ({ ...old, true_name: bound.trueName, alipay_account: bound.account })),
      ),
    [],
  );
  const { max_withdraw_ratio: best } = payout;
  const { backendConfig: config } = appStore;
  return { ...payout, most: best && config && ticketToMoney(selfStore.userTicket, best, config) };
}
