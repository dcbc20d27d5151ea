import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { animalsGameApi, type BetRecord, type DrawRecord } from '../../api/animalsGameApi';
import { PagedListView } from '../../components/list/PagedListView';
import { LocalPicture, Picture } from '../../components/Picture';
import { useIsFront } from '../../components/screen/useIsFront';
import { Tap } from '../../components/Tap';
import { row, W } from '../../components/theme';
import { useLatest } from '../../components/useLatest';
import { whenKnown } from '../../components/whenKnown';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { RefreshState } from '../../stores/paging/PagedList';
import { AnimalIconRow } from './AnimalIconRow';
import { AnimalsGameHeader } from './AnimalsGameHeader';
import { DrawCountdown } from './DrawCountdown';
import { GamePage } from './GamePage';
import { onGround, Plate, plateWidth } from './Plate';
import { type FiveReels, Reels } from './Reels';

const pollInterval = 2000;

/**
 * The member's bets on the next draw. At 21:00 the page reveals the result; if another page is in front, it
 * does so on return.
 */
export default observer(function GameRecordScreen() {
  const { animalGameRecordStore: store } = createStores();
  const [draw, setDraw] = useState<DrawRecord>();
  const isFront = useIsFront();
  const poll = useRef<ReturnType<typeof setInterval>>(undefined);
  useEffect(
    () => () => {
      clearInterval(poll.current);
      store.clear();
    },
    [store],
  );

  const beginAnew = () => {
    store.clear();
    store.getGameRecordList(RefreshState.HeaderRefreshing);
  };
  const waitForResult = () => {
    clearInterval(poll.current);
    poll.current = setInterval(async () => {
      // If the result can't be loaded, the next poll tries again.
      const history = await animalsGameApi.getGuessHistory(0, 1).catch(() => undefined);
      const newest = history?.list[0];
      if (!newest || newest.add_time < store.currentPageTime) return;
      clearInterval(poll.current);
      if (newest.add_time === store.currentPageTime) setDraw(newest);
      else beginAnew(); // the app was suspended during more than one draw
    }, pollInterval);
  };
  const onRevealed = () => {
    if (!draw) return;
    setDraw(undefined);
    beginAnew();
    ui.open('AnimalsGameDailyScreen', { id: draw.id });
  };

  return (
    <GamePage
      header={
        <AnimalsGameHeader
          titleImg="raffle_bets"
          right={
            <Tap label={translate('gameRecord')} onPress={() => ui.open('AnimalGameHistoryScreen')}>
              <LocalPicture name="raffle_history" width={90 * W} />
            </Tap>
          }
        />
      }
    >
      <PagedListView
        loads
        paged={store.bets}
        Row={PendingBetRow}
        showsVerticalScrollIndicator={false}
        footerTexts={{ noMoreData: '' }}
        empty={<LocalPicture name="raffle_noBets" width={plateWidth} style={styles.middle} />}
        ListHeaderComponent={
          <View>
            <View style={styles.line}>
              <Text style={[styles.bold, onGround]}>
                {store.time} {translate('raffleResult')}
              </Text>
              <View style={styles.clock}>
                <Picture name="animals_game_clock" tint={onGround.color} />
                <DrawCountdown jumpTo={waitForResult} />
              </View>
            </View>
            <View style={styles.middle}>
              <Picture name={draw ? 'animal_empty_frame' : 'waitResult'} />
              {draw && isFront && <Reveal result={draw.win_string} onEnd={onRevealed} />}
            </View>
            <Plate name="daily_top_bg" style={styles.head}>
              <Text style={styles.bold}>{translate('raffleMyRecord')}</Text>
              <View style={styles.clock}>
                <Text style={styles.bold}>
                  {translate('raffleSpent')} {whenKnown(store.costMoney)}
                </Text>
                <Picture name="diamond" size={18 * W} />
              </View>
            </Plate>
          </View>
        }
      />
    </GamePage>
  );
});

/** The animation that reveals a draw's result: one reel after the other stops at its animal. */
function Reveal({ result, onEnd }: { result: string; onEnd: () => void }) {
  const wheels = useRef<FiveReels>(null);
  const latest = useLatest(onEnd);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    let isShown = true; // unmounting also stops the reels, but must not call `onEnd`
    wheels.current?.spin([...result].map((digit) => Number(digit) - 1)).then(() => {
      if (isShown) timer = setTimeout(() => latest.current(), 1000);
    });
    return () => {
      isShown = false;
      clearTimeout(timer);
    };
  }, [result]);
  return <Reels ref={wheels} width={55 * W} height={68 * W} viewHeight={57 * W} style={styles.reels} />;
}

const PendingBetRow = observer(({ item, index }: { item: BetRecord; index: number }) => {
  const isLast = index + 1 === createStores().animalGameRecordStore.bets.total;
  return (
    <Plate name={isLast ? 'daily_bottom_bg' : 'listHackingItem'} style={styles.row}>
      <AnimalIconRow data={item.note_detail} size={30 * W} cell={36 * W} />
      <Text style={styles.bold}>{translate('rafflePending')}</Text>
    </Plate>
  );
});

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingTop: 20 * W,
    paddingHorizontal: 24 * W,
    paddingBottom: 10 * W,
  },
  clock: { ...row, gap: 5 * W },
  middle: { alignSelf: 'center' },
  reels: { position: 'absolute', top: 4 * W, left: 8 * W },
  head: { marginTop: 13 * W, paddingHorizontal: 26 * W },
  row: { paddingHorizontal: 26 * W },
  bold: { fontSize: 14 * W, fontWeight: '700', color: '#252525' },
});
