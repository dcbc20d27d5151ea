import type { TextKey } from '../../i18n/keys';
import { confirm } from '../../services/overlay/dialogOf';
import type { Question } from '../../services/overlay/leaving';

/**
 * Returns the question before leaving a questionnaire, which discards it. `yes` is the text of the confirming
 * button.
 */
export const confirmLeavingTest =
  (yes: TextKey): Question =>
  () =>
    confirm('closeQuestion', 'closeQuestionTips', yes);
