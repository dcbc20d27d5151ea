import type { PageProps } from '../../core/ui';
import { OthersQuestions } from './OthersQuestions';
import { OwnQuestions } from './OwnQuestions';

/** One question after the other, of a questionnaire that is being made or answered. */
export default function SelectAnswerQuestionScreen({
  route: { params },
}: PageProps<'SelectAnswerQuestionScreen'>) {
  return params.is4SelectQuestion ? <OwnQuestions /> : <OthersQuestions questions={params.questionLog} />;
}
