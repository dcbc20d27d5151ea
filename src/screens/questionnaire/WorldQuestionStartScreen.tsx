import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { worldQuestionApi } from '../../api/worldQuestionApi';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { centred, colors, hairline, type, W } from '../../components/theme';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { underLateLoading } from '../../services/overlay/underLoading';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { isChecking, tellChecking } from '../../services/spending/checking';
import { questionnaire } from '../../services/spending/games';
import { QuestionPage } from './QuestionPage';

const paragraphs = [
  ['startGameSubTitle1', 'startGameSubDetail1'],
  ['startGameSubTitle2', 'startGameSubDetail2'],
  ['startGameSubTitle3', 'startGameSubDetail3'],
] as const;

/** The introduction before a member creates a questionnaire. */
export default observer(function WorldQuestionStartScreen() {
  const screen = useScreen();
  const start = async () => {
    // Checking the payment for the last questionnaire needs its draft on the service, which a new
    // questionnaire would replace.
    if (isChecking(questionnaire)) return tellChecking();
    try {
      await underLateLoading(() => worldQuestionApi.dumpChoiceQuestion()); // discards an unfinished draft
      if (screen.isFront()) ui.open('SelectAnswerQuestionScreen', { is4SelectQuestion: true });
    } catch (failure) {
      tellRefusal(failure);
    }
  };
  return (
    <QuestionPage onClose={() => screen.close()}>
      <Text role="heading" style={styles.heading}>
        {translate('worldQuestion')}
      </Text>
      <Text style={styles.headline}>{translate('startGameTitle')}</Text>
      <View style={styles.card}>
        {paragraphs.map(([title, text]) => (
          <View key={title}>
            <Text style={styles.title}>{translate(title)}</Text>
            <View style={styles.rule} />
            <Text style={styles.text}>{translate(text)}</Text>
          </View>
        ))}
        <Tap onPress={start} style={styles.start}>
          <Text style={styles.startText}>{translate('startGameNew')}</Text>
        </Tap>
      </View>
    </QuestionPage>
  );
});

const styles = StyleSheet.create({
  heading: { fontSize: 20 * W, color: colors.nightWords },
  headline: {
    marginVertical: 18 * W,
    marginHorizontal: 24 * W,
    fontSize: 24 * W,
    lineHeight: 34 * W,
    fontWeight: '700',
    letterSpacing: 2,
    textAlign: 'center',
    color: colors.nightWords,
  },
  card: { width: 325 * W, gap: 18 * W, padding: 20 * W, borderRadius: 10 * W, backgroundColor: colors.page },
  title: { fontSize: type.title, fontWeight: '600', color: colors.goldInk },
  rule: { borderTopWidth: hairline, marginVertical: 8 * W, borderTopColor: '#BCA259' },
  text: { fontSize: type.body, lineHeight: 22 * W, color: colors.words },
  start: { ...centred, width: 285 * W, height: 58 * W, borderRadius: 6 * W, backgroundColor: '#FDD412' },
  startText: { fontSize: 20 * W, fontWeight: '600', color: colors.words },
});
