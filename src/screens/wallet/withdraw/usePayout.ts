import { reaction } from 'mobx';
import { useEffect, useState } from 'react';
import { type WithdrawUser, withdrawApi } from '../../../api/withdrawApi';
import { useWhileFront } from '../../../components/screen/useScreen';
import { eventConfig } from '../../../core/eventConfig';

/** Where the member's money goes. Nothing is known until the service has answered. */
export function usePayout(): Partial<WithdrawUser> {
  const [payout, setPayout] = useState<Partial<WithdrawUser>>({});
  // Coming back, money may have been taken out, or the identity verified.
  useWhileFront(() => {
    withdrawApi.getWithdrawUserBaseInfo().then(setPayout, () => {});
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
  return payout;
}
