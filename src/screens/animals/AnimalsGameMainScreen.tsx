import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '../../components/Backdrop';
import { LocalPicture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { colors, row, Style, W } from '../../components/theme';
import { useOneAtATime } from '../../components/useOneAtATime';
import { useOnOpen } from '../../components/useOnOpen';
import { createStores } from '../../core/registry';
import { sleep } from '../../core/sleep';
import { ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { betOf, betPrice, randomPick, reels } from '../../models/games/animals';
import { dialogOf } from '../../services/overlay/dialogOf';
import { offerDiamonds, type Refusals } from '../../services/refusal/tellRefusal';
import { payButton } from '../../services/spending/checking';
import { bets } from '../../services/spending/games';
import { spend } from '../../services/spending/spend';
import { diamondsInWords } from '../../services/wallet/amounts';
import { after } from '../../utils/after';
import { AnimalDigitRoller } from './AnimalDigitRoller';
import { AnimalIconRow } from './AnimalIconRow';
import { AnimalRulesPanel } from './AnimalRulesPanel';
import { DigitImageNumber } from './DigitImageNumber';
import { OneKeyBetResultDialog } from './OneKeyBetResultDialog';
import { PressImageButton } from './PressImageButton';
import { type FiveReels, Reels } from './Reels';
import { useRaffle } from './useRaffle';

const { windowWidth } = Style.Constants;

/**
 * The main page of the animal game. A bet, set on five reels, predicts the order of the animals in the daily
 * draw.
 */
export default observer(function AnimalsGameMainScreen() {
  const { selfStore } = createStores();
  const screen = useScreen();
  const { top } = useSafeAreaInsets();
  const { detail, result, refresh } = useRaffle();
  const picked = useRef<number[]>(reels.map(() => 0));
  const wheels = useRef<FiveReels>(null);
  const left = detail?.surplus_total ?? 0;
  const maxCount = detail?.config_total ?? 10;

  const helpMeSelect = async () => {
    picked.current = randomPick();
    await wheels.current?.spin(picked.current);
  };
  const spin = useOneAtATime();
  useOnOpen(() => after(500, () => spin(helpMeSelect)));

  const refusals: Refusals = {
    'No bet is allowed 2 minutes before the opening of the prize': 'twoMinuteLeft',
    'he number of bets is full': () => tellFull(),
    'Not enough diamonds': offerDiamonds('InsufficientBalance'),
    'Agent function prohibition': {
      title: 'agentCannotWorldGuessTitle',
      content: 'agentCannotWorldGuessContent',
      button: 'confirm',
    },
    'has been closed': 'hasBeenClosed',
    'note_detail is none': 'noteDetailIsNone',
  };
  const tellFull = () => ui.toast(format(translate('betsIsFull'), { maxCount }));

  const bet = async () => {
    wheels.current?.finish();
    const { paid, isTold } = await spend(bets, [betOf(picked.current)], betPrice, {
      refusals,
      otherwise({ status }) {
        if (status !== 400) return false;
        ui.toast(translate('ActionFailed'));
        spin(helpMeSelect);
      },
    });
    if (!paid) return;
    refresh();
    if (isTold) return;
    const card = <LocalPicture name="raffle_done" label={translate('betSuccessfully')} />;
    const done = screen.open(() => card, { kind: 'pop', modal: true });
    await sleep(500);
    done.close();
  };

  const oneKeyBet = async () => {
    if (!detail) return refresh(true);
    if (left <= 0) return tellFull();
    const text = format(translate('confirmOneKeyContent'), { num: betPrice * left, count: left });
    const dialog = dialogOf('confirmOneKeyTitle', { text }, 'confirm', 'cancel');
    const { type } = await ui.ask({ ...dialog, modal: true });
    if (type !== 'confirm') return;
    const notes = Array.from({ length: left }, () => betOf(randomPick()));
    const { paid, isTold } = await spend(bets, notes, betPrice * notes.length, {
      refusals,
      otherwise: ({ status }) => status !== 403 && ui.toast(translate('connectTimedout')),
    });
    if (!paid) return;
    refresh();
    if (isTold) return;
    await screen.open((close) => <OneKeyBetResultDialog data={notes} onBackCallBack={close} />, {
      kind: 'pop',
      modal: true,
      backdrop: 0.5,
    });
  };
  const showRules = () =>
    screen.open((close) => <AnimalRulesPanel callback={close} />, { kind: 'pop', backdrop: 0.5 });
  const { text: checking } = payButton(bets, '');

  return (
    <Screen dark title={translate('creatureRaffle')} header={null} backdrop="animals_game_bg">
      <View style={[styles.bar, { marginTop: top }]}>
        <PressImageButton
          label={translate('backApp')}
          autoImage="animals_game_backBtn"
          pressInImage="animals_game_backBtnClick"
          onPress={() => screen.close()}
        />
        <View style={styles.space} />
        <PressImageButton
          label={translate('gameRecord')}
          autoImage="animals_game_historyBtn"
          onPress={() => ui.open('GameRecordScreen')}
        />
        <PressImageButton
          label={translate('startGameSubTitle1')}
          autoImage="animals_game_helpBtn"
          pressInImage="animals_game_helpBtnClick"
          onPress={showRules}
        />
      </View>

      <View style={styles.title}>
        <LocalPicture name="raffle_pool" />
        <LocalPicture name="raffle_last" />
        <View style={styles.pool}>{detail && <AnimalDigitRoller value={detail.diamondsmoney} />}</View>
        <AnimalIconRow data={result} size={26 * W} cell={29 * W} style={styles.result} />
      </View>

      <View style={styles.panel}>
        <Backdrop stretch name="animals_game_selectAnimals_bg" height={265 * W} />
        <LocalPicture name="raffle_choose" style={styles.choose} />
        <Reels
          ref={wheels}
          width={66 * W}
          height={110 * W}
          viewHeight={66 * W}
          onRest={(reel, position) => {
            picked.current[reel] = position;
          }}
          style={styles.reels}
        />
        <View style={styles.balance}>
          <LocalPicture name="raffle_balance" />
          <DigitImageNumber text={selfStore.userDiamond ?? ''} height={14 * W} />
        </View>
        <View style={styles.picks}>
          <Tap label={translate('confirmOneKeyTitle')} onPress={oneKeyBet}>
            <LocalPicture name="raffle_betAll" />
          </Tap>
          <Tap label={translate('selectRounds')} onPress={() => spin(helpMeSelect)}>
            <LocalPicture name="raffle_random" />
          </Tap>
        </View>
      </View>

      <Tap label={translate('startNow')} onPress={bet} style={styles.guess}>
        <LocalPicture name="raffle_bet" />
        <LocalPicture name="raffle_price" label={diamondsInWords(betPrice)} />
        {checking !== '' && <Text style={styles.checking}>{checking}</Text>}
      </Tap>
    </Screen>
  );
});

const styles = StyleSheet.create({
  bar: { ...row, height: 44 * W, zIndex: 1, gap: 16 * W, paddingHorizontal: 14 * W },
  space: { flex: 1 },
  title: { width: 328 * W, height: 167 * W, alignSelf: 'center', alignItems: 'center' },
  pool: { position: 'absolute', top: 80 * W, left: 14 * W },
  result: { position: 'absolute', bottom: 2 * W, left: 129 * W },
  panel: { width: windowWidth, height: 265 * W, marginTop: 12 * W },
  choose: { position: 'absolute', top: 18 * W, alignSelf: 'center' },
  reels: { marginTop: 74 * W, marginLeft: 16 * W },
  balance: { ...row, position: 'absolute', left: 14 * W, bottom: 26 * W, gap: 4 * W },
  picks: { position: 'absolute', right: 12 * W, bottom: 18 * W, flexDirection: 'row', gap: 4 * W },
  checking: { fontSize: 13 * W, color: colors.goldLight },
  guess: { alignSelf: 'center', alignItems: 'center', gap: 6 * W, marginTop: 24 * W },
});
