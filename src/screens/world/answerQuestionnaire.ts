import { worldQuestionApi } from '../../api/worldQuestionApi';
import { pageInFront, ui } from '../../core/ui';
import { underLoading } from '../../services/overlay/underLoading';
import { tellRefusal } from '../../services/refusal/tellRefusal';

/** Opens another member's questionnaire to answer it, or its result if that is done already. */
export async function answerQuestionnaire(id: string | number): Promise<void> {
  const isHere = pageInFront();
  try {
    const answer = await underLoading(() => worldQuestionApi.participateQuestion(id));
    if (!isHere()) return;
    if (answer.subject)
      ui.open('SelectAnswerQuestionScreen', { is4SelectQuestion: false, questionLog: answer });
    else ui.open('WorldQuestionResultScreen', { questionnaireId: answer.questionnaire_id });
  } catch (failure) {
    tellRefusal(failure, { 'vip level is not enough': 'questionnaireVipLimit' });
  }
}
