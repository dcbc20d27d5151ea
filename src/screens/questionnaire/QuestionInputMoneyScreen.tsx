import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { worldQuestionApi } from '../../api/worldQuestionApi';
import { Button } from '../../components/Button';
import { Field } from '../../components/form/Field';
import { Price } from '../../components/Price';
import { Screen } from '../../components/screen/Screen';
import { useLeavePage } from '../../components/screen/useLeavePage';
import { useScreen } from '../../components/screen/useScreen';
import { colors, hairline, lineBelow, row, type, W } from '../../components/theme';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { underLoading } from '../../services/overlay/underLoading';
import { offerDiamonds } from '../../services/refusal/tellRefusal';
import { isChecking, payButton } from '../../services/spending/checking';
import { questionnaire } from '../../services/spending/games';
import { spend } from '../../services/spending/spend';
import { yuanSign } from '../../services/wallet/amounts';
import { digitsOf } from '../../utils/text/typed';
import { confirmLeavingTest } from './confirmLeavingTest';

const least = 1000;
/** The number of pages to close: this one, the questions, and the introduction. */
const pages = 3;

/** The red packet for the ten best matches, with which the questionnaire is published. */
export default observer(function QuestionInputMoneyScreen() {
  const [packetMoney, setPacketMoney] = useState(String(least));
  const screen = useScreen();

  const sendQuestion = async () => {
    const money = Number.parseInt(packetMoney, 10) || 0;
    if (money < least) return ui.toast(translate('inputRedPacketTip').trim());
    const { paid, isTold } = await spend(
      questionnaire,
      { money },
      { yuan: money },
      {
        loading: true,
        refusals: {
          'Please choose the subject': 'chooseTheSubject',
          'credit is running low': offerDiamonds('creditIsRunningLow'),
          'Money Is Error': 'moneyIsError',
          excess: 'canNotExceed100Million',
        },
      },
    );
    if (!paid) return;
    if (!isTold) ui.toast(translate('sendQuestionSuccess'), 'success');
    screen.close(pages);
  };
  const discard = () =>
    underLoading(async () => {
      // Discard the questionnaire, unless a payment for it is being checked: it may already be published.
      // An unpublished one that remains is discarded when the member starts the next questionnaire.
      if (!isChecking(questionnaire)) await worldQuestionApi.dumpChoiceQuestion().catch(() => {});
      screen.close(pages);
    });
  const askToLeave = useLeavePage(confirmLeavingTest('submit'), discard);

  return (
    <Screen
      avoidKeyboard
      left={null}
      right={{ icon: 'dismiss_icon', label: translate('cancel'), onPress: askToLeave }}
    >
      <View style={styles.page}>
        <Text role="heading" style={styles.heading}>
          {translate('submitSuccess')}
        </Text>
        <Text style={styles.tip}>{translate('questionGameTip')}</Text>
        <View style={styles.box}>
          <Text style={styles.title}>{translate('inputMoneyTip')}</Text>
          <View style={styles.row}>
            <Text style={styles.sign}>{yuanSign}</Text>
            <Field
              aria-label={translate('inputMoneyTip')}
              value={packetMoney}
              onChangeText={(text) => setPacketMoney(digitsOf(text))}
              placeholder="0"
              keyboardType="number-pad"
              returnKeyType="done"
              style={styles.input}
            />
          </View>
          <Price yuan={Number(packetMoney)} />
          <Button outlined {...payButton(questionnaire, translate('confirmSend'))} onPress={sendQuestion} />
        </View>
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: 14 * W, paddingHorizontal: 30 * W, paddingTop: 30 * W },
  heading: { fontSize: 22 * W, fontWeight: '600', color: colors.words },
  tip: { fontSize: type.small, lineHeight: 19 * W, textAlign: 'center', color: colors.softWords },
  box: {
    alignSelf: 'stretch',
    gap: 20 * W,
    marginTop: 20 * W,
    padding: 20 * W,
    borderRadius: 10 * W,
    borderWidth: hairline,
    borderColor: colors.line,
    backgroundColor: colors.card,
  },
  title: { fontSize: type.body, fontWeight: '700', color: colors.words },
  row: { ...lineBelow, ...row },
  sign: { fontSize: 24 * W, color: colors.words },
  input: { flex: 1, paddingVertical: 8 * W, fontSize: 29 * W, fontWeight: '700', textAlign: 'right' },
});
