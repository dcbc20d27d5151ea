import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Heading } from '../../../components/Heading';
import { Picture } from '../../../components/Picture';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { colors, W } from '../../../components/theme';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { AmountInputModal } from './AmountInputModal';
import { fixedRewards, rewardError } from './rewards';

/** What the guests of a party share. */
export default observer(function PartyRedEnvelopesScreen({
  route,
  answer,
}: PageProps<'PartyRedEnvelopesScreen'>) {
  const { editflag, minRedMoney = 0 } = route.params ?? {};
  const current = editflag ? minRedMoney : 0;
  const [chosen, setChosen] = useState<number | 'other'>();
  const screen = useScreen();

  const askOther = async () => {
    setChosen('other');
    const dialog = screen.open(
      (close) => (
        <AmountInputModal
          check={(text) => rewardError(text, current)}
          onAmount={(text) => {
            close();
            answer(text);
          }}
        />
      ),
      { kind: 'pop', backdrop: 0.8 },
    );
    await dialog;
    setChosen(undefined);
  };
  const confirm = () => {
    const error = rewardError(String(chosen), current);
    if (error) ui.toast(error);
    else answer(String(chosen));
  };
  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <Heading text={translate('partyChooseDiamondTitle')} />
        <Text style={styles.tip}>{translate('partyChooseDiamondTip')}</Text>
        <View style={styles.grid}>
          {fixedRewards.map((amount) => (
            <Choice
              key={amount}
              selected={chosen === amount}
              onPress={() => setChosen(amount)}
              amount={amount}
            />
          ))}
          <Choice selected={chosen === 'other'} onPress={askOther} />
        </View>
        <Button
          text={translate('sure')}
          disabled={typeof chosen !== 'number'}
          onPress={confirm}
          style={styles.button}
        />
      </ScrollView>
    </Screen>
  );
});

interface ChoiceProps {
  selected: boolean;
  onPress: () => void;
  /** Without one, any other. */
  amount?: number;
}

const Choice = observer(({ selected, onPress, amount }: ChoiceProps) => (
  <Tap
    role="radio"
    aria-checked={selected}
    hitSlop={0}
    onPress={onPress}
    style={[styles.choice, selected && styles.selected]}
  >
    {amount !== undefined && <Picture name="rose" height={18 * W} />}
    <Text style={[styles.amount, selected && styles.selectedText]}>
      {amount === undefined ? translate('zdyDiamond') : `X ${amount}`}
    </Text>
  </Tap>
));

const styles = StyleSheet.create({
  page: { paddingBottom: 32 * W },
  tip: { marginHorizontal: 16 * W, fontSize: 14 * W, lineHeight: 21 * W, color: colors.softWords },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 14 * W, padding: 16 * W, paddingTop: 28 * W },
  choice: {
    width: 164 * W,
    height: 56 * W,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8 * W,
    borderRadius: 8 * W,
    borderWidth: 1,
    borderColor: colors.gold,
  },
  selected: { backgroundColor: colors.goldFill, borderColor: colors.goldFill },
  amount: { fontSize: 16 * W, fontWeight: '600', color: colors.goldInk },
  selectedText: { color: colors.nightWords },
  button: { marginTop: 28 * W, marginHorizontal: 16 * W },
});
