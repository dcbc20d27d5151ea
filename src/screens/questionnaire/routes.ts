import type { Id } from '../../api/types';
import type { Pages } from '../routes';

const about = ({ questionnaireId, userId = '' }: { questionnaireId: Id; userId?: Id }) =>
  `${questionnaireId}-${userId}`;

export default {
  WorldQuestionStartScreen: { load: () => import('./WorldQuestionStartScreen') },
  // Leaving asks first.
  SelectAnswerQuestionScreen: { load: () => import('./SelectAnswerQuestionScreen'), gestures: false },
  QuestionInputMoneyScreen: { load: () => import('./QuestionInputMoneyScreen'), gestures: false },
  WorldQuestionResultScreen: { load: () => import('./WorldQuestionResultScreen'), id: about },
  WorldQuestionResultDetailScreen: { load: () => import('./WorldQuestionResultDetailScreen'), id: about },
} satisfies Pages;
