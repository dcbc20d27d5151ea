import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { type QuestionMatch, type QuestionToAnswer, worldQuestionApi } from '../../api/worldQuestionApi';
import { useLeavePage } from '../../components/screen/useLeavePage';
import { useScreen } from '../../components/screen/useScreen';
import { useOneAtATime } from '../../components/useOneAtATime';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { dialogOf } from '../../services/overlay/dialogOf';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { openHomePage } from '../../services/user/openHomePage';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { confirmLeavingTest } from './confirmLeavingTest';
import { QuestionCard } from './QuestionCard';
import { QuestionMatchDialog } from './QuestionMatchDialog';

/**
 * The page on which a member answers another member's questionnaire. All answers are sent together after the
 * last one.
 */
export const OthersQuestions = observer(({ questions }: { questions: QuestionToAnswer }) => {
  const { subject: subjects, user: owner, total_num: total, surplus_time } = questions;
  const screen = useScreen();
  const attempt = useOneAtATime();
  const [until] = useState(() => TimeUtils.now() + surplus_time * 1000);
  const [answers, setAnswers] = useState<(string | number)[]>([]);
  const [sending, setSending] = useState(false);
  // The index of the question on the screen. The last question stays, so that its answer can be changed if
  // sending the answers fails.
  const asked = Math.min(answers.length, total - 1);

  const tellMatch = async (match: QuestionMatch) => {
    let visited: string | undefined;
    await screen.open(
      (close) => (
        <QuestionMatchDialog
          questionMatchResult={match}
          close={close}
          onPerson={(id) => {
            visited = id;
            close();
          }}
        />
      ),
      { kind: 'pop', modal: true, animated: false, backdrop: 0.7 },
    );
    screen.close();
    if (visited) openHomePage(visited);
  };
  const submit = async (given: (string | number)[]) => {
    setSending(true);
    try {
      const ids = subjects.slice(0, total).map((subject) => subject.choice_question_id);
      tellMatch(await worldQuestionApi.joinAnswerQuestion(ids, given));
    } catch (failure) {
      const refusals = {
        'Agent function prohibition'() {
          screen.close();
          ui.ask(
            dialogOf('agentCannotReceiveWorldPacketTitle', 'agentCannotReceiveWorldPacketContent', 'confirm'),
          );
        },
      };
      tellRefusal(failure, refusals, ({ apiServerTime }) => {
        if (Number(apiServerTime) < until) return false;
        ui.toast(translate('worldQuestionEnd')); // the questionnaire is over: don't offer another try
        screen.close();
      });
    } finally {
      setSending(false);
    }
  };
  const answer = async (id: string | number) => {
    const given = [...answers.slice(0, asked), id];
    setAnswers(given);
    if (given.length === total) await submit(given);
  };
  const askToLeave = useLeavePage(confirmLeavingTest('quit'));

  return (
    <QuestionCard
      owner={owner}
      until={until}
      question={subjects[asked]}
      current={asked + 1}
      total={total}
      loading={sending}
      attempt={attempt}
      onAnswer={answer}
      onClose={askToLeave}
    />
  );
});
