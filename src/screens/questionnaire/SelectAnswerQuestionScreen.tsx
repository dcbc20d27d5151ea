import type { PageProps } from '../../core/ui';
import { OthersQuestions } from './OthersQuestions';
import { OwnQuestions } from './OwnQuestions';

/** The questions of a questionnaire, which the member creates or answers. */
export default function SelectAnswerQuestionScreen({
  route: { params },
}: PageProps<'SelectAnswerQuestionScreen'>) {
  return params.is4SelectQuestion ? <OwnQuestions /> : <OthersQuestions questions={params.questionLog} />;
}
