import type { TextKey } from '../../i18n/keys';
import { isSure } from '../../services/overlay/dialogOf';
import type { Question } from '../../services/overlay/leaving';

/** Asked before the answers are lost. `yes` loses them. */
export const losesTest =
  (yes: TextKey): Question =>
  () =>
    isSure('closeQuestion', 'closeQuestionTips', yes);
