import { useEffect, useRef } from 'react';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { backButton } from '../../platform/backButton';

/** Asks before the answers are lost, also when the phone's own back key is pressed. */
export function useWayOut(confirm: TextKey, leave: () => void): () => void {
  const asking = useRef(false);
  const ask = async () => {
    if (asking.current) return;
    asking.current = true;
    const { type } = await ui.ask({
      type: 2,
      title: translate('closeQuestion'),
      content: translate('closeQuestionTips'),
      btnString: translate(confirm),
      cancelString: translate('cancel'),
    });
    asking.current = false;
    if (type === 'confirm') leave();
  };
  const latest = useRef(ask);
  latest.current = ask;
  useEffect(
    () =>
      backButton.listen(() => {
        latest.current();
        return true;
      }),
    [],
  );
  return ask;
}
