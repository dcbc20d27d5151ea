import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Chip } from '../../../components/controls/Chip';
import { Heading } from '../../../components/Heading';
import { Picture } from '../../../components/Picture';
import { Price } from '../../../components/Price';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { W } from '../../../components/theme';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { AmountInputModal } from './AmountInputModal';
import { fixedRewards, rewardError } from './rewards';

/** The choice of the reward that the guests of a party share. */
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
        <Heading text={translate('partyChooseDiamondTitle')} tip={translate('partyChooseDiamondTip')} />
        <View style={styles.grid}>
          {fixedRewards.map((amount) => (
            <Chip
              key={amount}
              chosen={chosen === amount}
              onPress={() => setChosen(amount)}
              before={<Picture name="rose" height={18 * W} />}
              text={`X ${amount}`}
              style={styles.choice}
            />
          ))}
          <Chip
            chosen={chosen === 'other'}
            onPress={askOther}
            text={translate('zdyDiamond')}
            style={styles.choice}
          />
        </View>
        {typeof chosen === 'number' && <Price diamonds={chosen} style={styles.price} />}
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

const styles = StyleSheet.create({
  page: { paddingBottom: 32 * W },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 14 * W,
    padding: 16 * W,
  },
  choice: { width: '47.5%', height: 50 * W, borderRadius: 25 * W },
  price: { justifyContent: 'center' },
  button: { marginTop: 28 * W, marginHorizontal: 16 * W },
});
