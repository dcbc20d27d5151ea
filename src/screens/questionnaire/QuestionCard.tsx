import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { QuestionToAnswer } from '../../api/worldQuestionApi';
import { colors, Style, type, W } from '../../components/theme';
import { whenKnown } from '../../components/whenKnown';
import { sleep } from '../../core/sleep';
import { isolated } from '../../i18n/isolated';
import { translate } from '../../i18n/translate';
import { CountdownText } from './CountdownText';
import { QuestionAnswerButton } from './QuestionAnswerButton';
import { QuestionPage } from './QuestionPage';
import { QuestionProgressBar } from './QuestionProgressBar';

const width = Style.Constants.windowWidth * 0.85;
/** Milliseconds for which the chosen answer is highlighted. */
const shownPressed = 200;

interface Props {
  /** The author of the questionnaire; missing for the member's own. */
  owner?: QuestionToAnswer['user'];
  /** When the questionnaire closes. */
  until?: number;
  question?: Pick<QuestionToAnswer['subject'][number], 'name' | 'answer'>;
  /** The place of the question, counted from 1. */
  current: number;
  total: number;
  loading: boolean;
  /** Runs a handler, unless another one is still running. */
  attempt: (work: () => Promise<unknown>) => unknown;
  onAnswer: (id: string | number) => Promise<unknown>;
  onClose: () => void;
  /** Rendered below the question. */
  children?: ReactNode;
}

/** One question of a questionnaire, with its answers. */
export function QuestionCard(props: Props) {
  const { owner, until, question, current, total, loading, attempt, onAnswer, onClose, children } = props;
  const answer = (id: string | number) =>
    attempt(async () => {
      await sleep(shownPressed);
      await onAnswer(id);
    });
  return (
    <QuestionPage onClose={onClose} loading={loading}>
      <Text role="heading" style={styles.title}>
        {owner && isolated(owner.nickname) + translate('worldQuestionTarget')}
        {translate('worldQuestionPair')}
      </Text>
      {owner && (
        <Text style={styles.money}>
          {translate('questionPacketTotal')}
          {whenKnown(owner.money)}
        </Text>
      )}
      <Text style={styles.count}>
        {current}/{total}
      </Text>
      <QuestionProgressBar progress={current} total={total} width={width} />
      {question && (
        <View style={styles.card}>
          {until !== undefined && <CountdownText until={until} style={styles.time} />}
          <Text style={styles.question}>
            {current}. {question.name}
          </Text>
          {question.answer
            .filter(({ name }) => name?.trim())
            .map((choice) => (
              <QuestionAnswerButton
                key={`${current}-${choice.id}`}
                text={choice.name}
                onPress={() => answer(choice.id)}
              />
            ))}
        </View>
      )}
      {children}
    </QuestionPage>
  );
}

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
});
