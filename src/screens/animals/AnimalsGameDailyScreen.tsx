import { observer } from 'mobx-react-lite';
import { type ReactNode, useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AnimalsGameDailyModel, BetRecord } from '../../api/animalsGameApi';
import { PagedListView } from '../../components/list/PagedListView';
import { useSharedList } from '../../components/list/useSharedList';
import { LocalPicture, Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, row, type, W } from '../../components/theme';
import { whenKnown } from '../../components/whenKnown';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { thousands } from '../../i18n/thousands';
import { inChinese, translate } from '../../i18n/translate';
import { animalGameRecordType } from '../../models/games/animals';
import { AnimalIconRow } from './AnimalIconRow';
import { AnimalsGameHeader } from './AnimalsGameHeader';
import { GamePage } from './GamePage';
import { onGround, Plate, plateWidth } from './Plate';
import { Winner } from './Winner';

const prizeNames: Record<animalGameRecordType, TextKey> = {
  [animalGameRecordType.GrandPrize]: 'raffleGrandPrize',
  [animalGameRecordType.Lose]: 'raffleNoPrize',
  [animalGameRecordType.FirstPrize]: 'raffleFirstPrize',
  [animalGameRecordType.SecondPrize]: 'raffleSecondPrize',
  [animalGameRecordType.ThirdPrize]: 'raffleThirdPrize',
  [animalGameRecordType.Participation]: 'raffleConsolation',
};

/** The result of a draw, its winners, and the member's own bets. */
export default observer(function AnimalsGameDailyScreen({ route }: PageProps<'AnimalsGameDailyScreen'>) {
  const { id, isFromWorld = false } = route.params;
  const { animalGameDailyStore: store } = createStores();
  useSharedList(store.bets, id);
  const { response } = store;
  const header = useMemo(() => response && <Result draw={response} />, [response]);
  return (
    <GamePage header={<AnimalsGameHeader titleImg="raffle_day" />}>
      <PagedListView
        paged={store.bets}
        Row={Bet}
        pull={false}
        showsVerticalScrollIndicator={false}
        footerTexts={{ refreshing: '', noMoreData: '' }}
        contentContainerStyle={styles.list}
        empty={<LocalPicture name="raffle_noBets" width={plateWidth} style={styles.middle} />}
        ListHeaderComponent={header}
      />
      {isFromWorld && (
        <Tap
          label={translate('comeTestYourLuck')}
          onPress={() => ui.open('AnimalsGameMainScreen')}
          style={styles.join}
        >
          <LocalPicture name="raffle_join" />
        </Tap>
      )}
    </GamePage>
  );
});

function Result({ draw }: { draw: AnimalsGameDailyModel }) {
  const { add_time, win_string, prize_config, fuxing, betsrecord } = draw;
  const change = draw.poolchange ?? 0;
  const hits = [
    ['raffleGrandPrize', prize_config.one],
    ['raffleFirstPrize', prize_config.two],
    ['raffleSecondPrize', prize_config.three],
  ] as const;
  return (
    <View>
      <View style={styles.line}>
        <Text style={[styles.bold, onGround]}>
          {add_time} {translate('raffleResult')}
        </Text>
        <Sum light name="rafflePoolChange" sum={(change > 0 ? '+' : '') + thousands(change)} />
      </View>
      <View style={styles.middle}>
        <Picture name="animal_empty_frame" />
        <AnimalIconRow data={win_string} size={38 * W} cell={58 * W} style={styles.result} />
      </View>
      <Plate name="dialy_guess_time" height={(inChinese() ? 27 : 42) * W} style={styles.hits}>
        <Text style={styles.small}>{translate('raffleHits')}</Text>
        {hits.map(([prize, count]) => (
          <Text key={prize} style={styles.small}>
            {translate(prize)} {count}
          </Text>
        ))}
      </Plate>
      {fuxing?.length ? (
        <View style={styles.block}>
          <Text style={styles.caption}>{translate('raffleLuckyStars')}</Text>
          {fuxing.map(({ user_id, income, ...person }, index) => (
            <Winner key={user_id} index={index} user={{ id: user_id, ...person }} diamonds={income} />
          ))}
        </View>
      ) : (
        <LocalPicture name="raffle_noStar" style={styles.nobody} />
      )}
      <Plate name="daily_top_bg" height={62 * W} style={styles.own}>
        <Text style={styles.bold}>{translate('raffleMyRecord')}</Text>
        {betsrecord.list.length > 0 && (
          <View style={styles.sums}>
            <Sum name="raffleSpent" sum={whenKnown(betsrecord.money)} />
            <Sum name="raffleGained" sum={thousands(betsrecord.income ?? 0)} />
          </View>
        )}
      </Plate>
    </View>
  );
}

const Sum = ({ name, sum, light = false }: { name: TextKey; sum: ReactNode; light?: boolean }) => (
  <View style={styles.sum}>
    <Text style={[styles.bold, light && onGround]}>
      {translate(name)} {sum}
    </Text>
    <Picture name="diamond" size={14 * W} />
  </View>
);

const Bet = observer(({ item, index }: { item: BetRecord; index: number }) => {
  const prize = prizeNames[item.prize];
  const lost = item.prize === animalGameRecordType.Lose;
  const isLast = index + 1 === createStores().animalGameDailyStore.response?.betsrecord.total;
  return (
    <Plate name={isLast ? 'daily_bottom_bg' : 'daily_middle_bg'} style={styles.bet}>
      <AnimalIconRow data={item.note_detail} size={27 * W} cell={31 * W} />
      <Text style={lost ? styles.lost : styles.bold}>{prize && translate(prize)}</Text>
      <Text style={lost ? styles.lost : styles.bold}>+{whenKnown(item.income)}</Text>
    </Plate>
  );
});

const styles = StyleSheet.create({
  list: { paddingBottom: 120 * W },
  line: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 22 * W,
    paddingVertical: 14 * W,
  },
  middle: { alignSelf: 'center' },
  nobody: { alignSelf: 'center', marginBottom: 12 * W },
  result: { position: 'absolute', top: 19 * W, left: 6.5 * W },
  hits: { marginVertical: 12 * W },
  block: {
    width: 345 * W,
    alignSelf: 'center',
    marginBottom: 12 * W,
    paddingVertical: 8 * W,
    borderRadius: 10 * W,
    backgroundColor: colors.card,
  },
  caption: { paddingHorizontal: 16 * W, fontSize: 15 * W, fontWeight: '700', color: '#252525' },
  own: { flexDirection: 'column', alignItems: 'stretch', justifyContent: 'center', gap: 4 * W },
  sums: { flexDirection: 'row', justifyContent: 'space-between' },
  sum: { ...row, gap: 4 * W },
  bold: { fontSize: 13 * W, fontWeight: '700', color: '#252525' },
  small: { fontSize: type.fine, color: '#252525' },
  bet: { paddingHorizontal: 22 * W },
  lost: { fontSize: type.fine, color: colors.softWords },
  join: { position: 'absolute', bottom: 40 * W, alignSelf: 'center' },
});
