import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import type { DrawRecord } from '../../api/animalsGameApi';
import { PagedListView } from '../../components/list/PagedListView';
import { LocalPicture, Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { row, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { thousands } from '../../i18n/thousands';
import { translate } from '../../i18n/translate';
import { AnimalIconRow } from './AnimalIconRow';
import { AnimalsGameHeader } from './AnimalsGameHeader';
import { GamePage } from './GamePage';
import { Plate } from './Plate';

/** The list of the animal game's past draws. */
export default observer(function AnimalGameHistoryScreen() {
  const { draws } = createStores().animalGameHistoryStore;
  return (
    <GamePage header={<AnimalsGameHeader titleImg="raffle_history" />}>
      <PagedListView
        loads
        paged={draws}
        Row={Draw}
        keyOf={({ id }) => id}
        showsVerticalScrollIndicator={false}
        footerTexts={{ noMoreData: '' }}
        empty={<LocalPicture name="raffle_noBets" style={styles.empty} />}
        contentContainerStyle={styles.list}
      />
    </GamePage>
  );
});

function renderIncomeText({ hare_fees, income }: DrawRecord): string {
  if (!hare_fees) return translate('raffleNoBets');
  return income ? `${translate('raffleReward')} + ${thousands(income)}` : translate('raffleNoPrize');
}

function Draw({ item }: { item: DrawRecord }) {
  const { id, add_time, win_string, hare_fees } = item;
  return (
    <Tap onPress={() => ui.open('AnimalsGameDailyScreen', { id })}>
      <Plate name="animal_history_bg" style={styles.draw}>
        <View style={styles.line}>
          <Text style={styles.text}>{add_time}</Text>
          <AnimalIconRow data={win_string} size={27 * W} cell={31 * W} />
        </View>
        <View style={styles.line}>
          {hare_fees ? (
            <View style={styles.stake}>
              <Text style={styles.text}>
                {translate('raffleMyBets')} {thousands(hare_fees)}
              </Text>
              <Picture name="diamond" size={14 * W} />
            </View>
          ) : (
            <View />
          )}
          <Text style={styles.income}>{renderIncomeText(item)}</Text>
        </View>
      </Plate>
    </Tap>
  );
}

const styles = StyleSheet.create({
  list: { paddingTop: 20, paddingBottom: 60 },
  empty: { alignSelf: 'center' },
  draw: { flexDirection: 'column', alignItems: 'stretch', marginBottom: 5 * W, paddingHorizontal: 20 * W },
  line: { ...row, flex: 1, justifyContent: 'space-between' },
  stake: { ...row, gap: 4 * W },
  text: { fontSize: 14 * W, fontWeight: '500', color: '#252525' },
  income: { fontSize: 16 * W, fontWeight: '800', color: '#252525' },
});
