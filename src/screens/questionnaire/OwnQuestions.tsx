import { observer } from 'mobx-react-lite';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { type QuestionDraft, worldQuestionApi } from '../../api/worldQuestionApi';
import { Waiting } from '../../components/list/Waiting';
import { useIsFront } from '../../components/screen/useIsFront';
import { useLeavePage } from '../../components/screen/useLeavePage';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { colors, type, W } from '../../components/theme';
import { useLoad } from '../../components/useLoad';
import { useOneAtATime } from '../../components/useOneAtATime';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { inChinese, translate } from '../../i18n/translate';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { UserUtil } from '../../services/user/UserUtil';
import { confirmLeavingTest } from './confirmLeavingTest';
import { QuestionCard } from './QuestionCard';

/** The assumed number of questions, until the service sends the real one. */
const usual = 13;

/** The page on which a member creates a questionnaire. The service suggests one question after the other. */
export const OwnQuestions = observer(() => {
  const screen = useScreen();
  const attempt = useOneAtATime();
  const [language] = useState<0 | 1>(() => (inChinese() ? 0 : 1));
  const [draft, setDraft] = useState<QuestionDraft>();
  const [asking, setAsking] = useState(false);
  const isBegun = useRef(false);
  const isComplete = useRef(false);

  const take = useCallback(
    (next: QuestionDraft) => {
      isBegun.current = true;
      setDraft((last) => (next.subject ? next : (last ?? next))); // keeps the last question visible
      if (next.subject || isComplete.current || !screen.isFront()) return;
      isComplete.current = true;
      ui.open('QuestionInputMoneyScreen');
    },
    [screen],
  );
  const [failure, again] = useLoad(async () => {
    // The answer to each question brings the next: a load meanwhile could bring an answered one back.
    if (!isBegun.current) take(await worldQuestionApi.choiceQuestion(language));
  }, [language, take]);

  /** Sends the answer and loads the next question. Without an answer, the current question is replaced. */
  const goOn = async (answer_id?: string | number) => {
    if (!draft?.subject) return;
    const { subject_id } = draft.subject;
    setAsking(true);
    await worldQuestionApi.doChoiceQuestion({ subject_id, language, answer_id }).then(take, tellRefusal);
    setAsking(false);
  };
  const change = () => {
    const vip = createStores().selfStore.userInfo?.vip ?? 0;
    const num = UserUtil.getLaunchQuestionnaireVip();
    if (vip < num) ui.toast(format(translate('worldQuestionTip'), { num }));
    else attempt(() => goOn());
  };
  const leave = async () => {
    // If the questionnaire can't be discarded now, starting the next one tries again.
    await worldQuestionApi.dumpChoiceQuestion().catch(() => {});
    screen.close(2); // this page and the introduction below it
  };
  const isFront = useIsFront(); // the page above also asks for confirmation, and then closes both
  const askToLeave = useLeavePage(isFront && confirmLeavingTest('quit'), leave);

  return (
    <QuestionCard
      question={draft?.subject}
      current={(draft?.change_num ?? 0) + 1}
      total={draft?.total_num ?? usual}
      loading={asking || (!draft && !failure)}
      attempt={attempt}
      onAnswer={goOn}
      onClose={askToLeave}
    >
      {!draft && failure && <Waiting dark failure={failure} onRetry={again} />}
      {draft?.subject && (
        <Tap onPress={change} style={styles.change}>
          <Text style={styles.text}>{translate('changeQuestion')}</Text>
        </Tap>
      )}
    </QuestionCard>
  );
});

const styles = StyleSheet.create({
  change: { marginTop: 24 * W, padding: 10 * W },
  text: { fontSize: type.body, color: colors.nightSoftWords },
});
