import { reaction } from 'mobx';
import { useCallback, useEffect, useState } from 'react';
import { type WithdrawUser, withdrawApi } from '../../../api/withdrawApi';
import { useFreshLoad } from '../../../components/useLoad';
import { eventConfig } from '../../../core/eventConfig';

/** Where the member's money goes. Nothing is known until the service has answered, nor while there is a `failure`. */
export function usePayout() {
  const [payout, setPayout] = useState<Partial<WithdrawUser>>({});
  // Coming back, money may have been taken out, or the identity verified.
  const load = useCallback(() => withdrawApi.getWithdrawUserBaseInfo().then(setPayout), []);
  const [failure, again] = useFreshLoad(load);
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
  return { payout, failure, again };
}
