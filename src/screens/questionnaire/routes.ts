import type { Id } from '../../api/types';
import type { QuestionToAnswer } from '../../api/worldQuestionApi';
import type { Pages } from '../routes';

interface QuestionnairePages {
  WorldQuestionStartScreen: undefined;
  /** `is4SelectQuestion`: true to create a questionnaire, false to answer another member's. */
  SelectAnswerQuestionScreen:
    | { is4SelectQuestion: true }
    | { is4SelectQuestion: false; questionLog: QuestionToAnswer };
  QuestionInputMoneyScreen: undefined;
  WorldQuestionResultScreen: { questionnaireId: Id };
  /** `matchPacketNumber`: the money that the member has won with these answers, in yuan. */
  WorldQuestionResultDetailScreen: { questionnaireId: Id; userId: Id; matchPacketNumber?: number | string };
}
declare module '../../core/ui' {
  interface Routes extends QuestionnairePages {}
}

const about = ({ questionnaireId, userId = '' }: { questionnaireId: Id; userId?: Id }) =>
  `${questionnaireId}-${userId}`;

export default {
  WorldQuestionStartScreen: { load: () => import('./WorldQuestionStartScreen'), dark: true },
  // No swipe back, because leaving needs a confirmation.
  SelectAnswerQuestionScreen: {
    load: () => import('./SelectAnswerQuestionScreen'),
    dark: true,
    gestures: false,
  },
  QuestionInputMoneyScreen: { load: () => import('./QuestionInputMoneyScreen'), gestures: false },
  WorldQuestionResultScreen: { load: () => import('./WorldQuestionResultScreen'), id: about },
  WorldQuestionResultDetailScreen: { load: () => import('./WorldQuestionResultDetailScreen'), id: about },
} satisfies Pages<QuestionnairePages>;
