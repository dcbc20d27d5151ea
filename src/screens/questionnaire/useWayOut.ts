import { useBackKey } from '../../components/screen/useBackKey';
import { useOneAtATime } from '../../components/useOneAtATime';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';

/** Asks before the answers are lost, also when the phone's own back key is pressed. */
export function useWayOut(confirm: TextKey, leave: () => void): () => void {
  const attempt = useOneAtATime();
  const ask = () =>
    void attempt(async () => {
      const { type } = await ui.ask({
        type: 2,
        title: translate('closeQuestion'),
        content: translate('closeQuestionTips'),
        btnString: translate(confirm),
        cancelString: translate('cancel'),
      });
      if (type === 'confirm') leave();
    });
  useBackKey(ask);
  return ask;
}
