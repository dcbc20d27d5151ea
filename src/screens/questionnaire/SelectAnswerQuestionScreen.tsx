import { observer } from 'mobx-react-lite';
import { useCallback, useMemo, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type QuestionDraft, type QuestionMatch, worldQuestionApi } from '../../api/worldQuestionApi';
import { LoadingLayer } from '../../components/LoadingBox';
import { useScreen } from '../../components/screen/useScreen';
import { useWayOut } from '../../components/screen/useWayOut';
import { Tap } from '../../components/Tap';
import { colors, Style, type, W } from '../../components/theme';
import { useLoad } from '../../components/useLoad';
import { useOneAtATime } from '../../components/useOneAtATime';
import { createStores } from '../../core/registry';
import { sleep } from '../../core/sleep';
import { type PageProps, ui } from '../../core/ui';
import { inChinese, translate } from '../../i18n/translate';
import { dialogOf, isSure } from '../../services/overlay/dialogOf';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { CountdownText } from './CountdownText';
import { QuestionAnswerButton } from './QuestionAnswerButton';
import { QuestionMatchDialog } from './QuestionMatchDialog';
import { QuestionPage } from './QuestionPage';
import { QuestionProgressBar } from './QuestionProgressBar';

const width = Style.Constants.windowWidth * 0.85;
const vipForChange = 6;
/** The touched answer stays lit for so long. */
const shownPressed = 200;

type Shown = Pick<NonNullable<QuestionDraft['subject']>, 'name' | 'answer'>;

interface Place {
  question?: Shown;
  current: number;
  total: number;
}

/** One question after the other, of a questionnaire that is being made or answered. */
export default observer(function SelectAnswerQuestionScreen({
  route,
}: PageProps<'SelectAnswerQuestionScreen'>) {
  const { is4SelectQuestion, questionLog } = route.params;
  const { selfStore } = createStores();
  const screen = useScreen();
  const attempt = useOneAtATime();
  const subjects = questionLog?.subject ?? [];
  const [loading, setLoading] = useState(is4SelectQuestion);
  const [{ question, current, total }, show] = useState<Place>({
    question: subjects[0],
    current: 1,
    total: Number(questionLog?.total_num ?? 13),
  });
  const subjectId = useRef<string | number>(undefined);
  const answers = useRef<{ question: string | number; answer: string | number }[]>([]);
  const complete = useRef(false);
  const language = useMemo(() => (inChinese() ? 0 : 1), []);
  const until = useMemo(
    () => TimeUtils.now() + (questionLog?.surplus_time ?? 0) * 1000,
    [questionLog?.surplus_time],
  );

  const questionArrived = useCallback(
    ({ subject, total_num, change_num }: QuestionDraft) => {
      if (subject) {
        subjectId.current = subject.subject_id;
        return show({ question: subject, current: Number(change_num) + 1, total: Number(total_num) });
      }
      if (complete.current || !screen.isFront()) return;
      complete.current = true;
      ui.open('QuestionInputMoneyScreen');
    },
    [screen],
  );
  useLoad(async () => {
    if (!is4SelectQuestion) return;
    setLoading(true);
    await worldQuestionApi
      .choiceQuestion(language)
      .then(questionArrived)
      .finally(() => setLoading(false));
  }, [is4SelectQuestion, language, questionArrived]);

  /** Without an answer, another question comes in the same place. */
  const doChoiceQuestion = async (answer_id?: string | number) => {
    if (subjectId.current === undefined) return;
    const body = { subject_id: subjectId.current, language, answer_id } as const;
    const reply = await worldQuestionApi.doChoiceQuestion(body).catch((failure): undefined => {
      tellRefusal(failure);
    });
    if (reply) questionArrived(reply);
  };
  const changeQuestion = () => {
    if (Number(selfStore.userInfo?.vip ?? 0) < vipForChange) ui.toast(translate('worldQuestionTip'));
    else attempt(() => doChoiceQuestion());
  };

  const showMatchingDialog = async (match: QuestionMatch) => {
    await screen.open((close) => <QuestionMatchDialog questionMatchResult={match} close={close} />, {
      kind: 'pop',
      modal: true,
      animated: false,
      backdrop: 0.7,
    });
    screen.close();
  };
  const submit = async () => {
    setLoading(true);
    try {
      const given = answers.current;
      showMatchingDialog(
        await worldQuestionApi.joinAnswerQuestion(
          given.map((one) => one.question),
          given.map((one) => one.answer),
        ),
      );
    } catch (failure) {
      const refusals: Refusals = {
        'Agent function prohibition'() {
          screen.close();
          ui.ask(
            dialogOf('agentCannotReceiveWorldPacketTitle', 'agentCannotReceiveWorldPacketContent', 'confirm'),
          );
        },
      };
      tellRefusal(failure, refusals, ({ apiServerTime }) => {
        if (Number(apiServerTime) < until) return false;
        ui.toast(translate('worldQuestionEnd')); // nobody is sent to try again what is over
        screen.close();
      });
    } finally {
      setLoading(false);
    }
  };

  const choose = async (answer: string | number) => {
    await sleep(shownPressed);
    if (is4SelectQuestion) return doChoiceQuestion(answer);
    // The last answer can be changed until it has been sent.
    answers.current = [
      ...answers.current.slice(0, current - 1),
      { question: subjects[current - 1].choice_question_id, answer },
    ];
    if (current < total) show({ question: subjects[current], current: current + 1, total });
    else await submit();
  };

  const leave = async () => {
    if (!is4SelectQuestion) return screen.close();
    await worldQuestionApi.dumpChoiceQuestion().catch(() => {}); // then the next one begins with that
    screen.close(2); // with the page that told what it is about
  };
  const askToLeave = useWayOut(() => isSure('closeQuestion', 'closeQuestionTips', 'quit'), leave);

  const owner = questionLog?.user;
  return (
    <QuestionPage onClose={askToLeave}>
      <Text role="heading" style={styles.title}>
        {owner && owner.nickname + translate('worldQuestionTarget')}
        {translate('worldQuestionPair')}
      </Text>
      {owner && (
        <Text style={styles.money}>
          {translate('questionPacketTotal')}
          {owner.money}
        </Text>
      )}
      <Text style={styles.count}>
        {current}/{total}
      </Text>
      <QuestionProgressBar progress={current} total={total} width={width} />
      {question && (
        <View style={styles.card}>
          {owner && <CountdownText until={until} style={styles.time} />}
          <Text style={styles.question}>
            {current}. {question.name}
          </Text>
          {question.answer
            .filter(({ name }) => name?.trim())
            .map((answer) => (
              <QuestionAnswerButton
                key={`${current}-${answer.id}`}
                data={answer}
                onClickCallBack={() => attempt(() => choose(answer.id))}
              />
            ))}
        </View>
      )}
      {is4SelectQuestion && question && (
        <Tap onPress={changeQuestion} style={styles.change}>
          <Text style={styles.changeText}>{translate('changeQuestion')}</Text>
        </Tap>
      )}
      <LoadingLayer loading={loading} />
    </QuestionPage>
  );
});

const styles = StyleSheet.create({
  title: {
    width,
    fontSize: 22 * W,
    lineHeight: 29 * W,
    fontWeight: '600',
    textAlign: 'center',
    color: colors.nightWords,
  },
  money: { marginTop: 6 * W, fontSize: type.body, color: colors.goldLight },
  count: {
    width,
    marginTop: 18 * W,
    marginBottom: 6 * W,
    fontSize: type.body,
    textAlign: 'right',
    color: colors.goldLight,
  },
  card: { width, marginTop: 18 * W, borderRadius: 10 * W, backgroundColor: colors.page, overflow: 'hidden' },
  time: { marginTop: 14 * W, fontSize: type.fine, textAlign: 'center', color: colors.softWords },
  question: {
    padding: 20 * W,
    fontSize: type.title,
    lineHeight: 26 * W,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.words,
  },
  change: { marginTop: 24 * W, padding: 10 * W },
  changeText: { fontSize: type.body, color: colors.nightSoftWords },
});
