import { useBackKey } from '../../components/screen/useBackKey';
import type { TextKey } from '../../i18n/keys';
import { isSure } from '../../services/overlay/dialogOf';

/** Asks before the answers are lost, also when the phone's own back key is pressed. */
export function useWayOut(confirm: TextKey, leave: () => void): () => void {
  const ask = async () => {
    if (await isSure('closeQuestion', 'closeQuestionTips', confirm)) leave();
  };
  useBackKey(ask);
  return ask;
}
