import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { clubApi, type GuessDaily } from '../../api/clubApi';
import { RowList } from '../../components/list/RowList';
import type { ViewProps } from '../../components/overlay/views';
import { LocalPicture, Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, row, Style, W } from '../../components/theme';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { PagedList, RefreshState } from '../../stores/paging/PagedList';
import { AnimalIconRow } from './AnimalIconRow';
import { DigitImageNumber } from './DigitImageNumber';
import { GameCard } from './GameCard';
import { Winner } from './Winner';

const width = Style.Constants.windowWidth - 60 * W;
const limit = 20;

/** The members of one club who have won in a draw. */
const ClubAnimalDailyDialog = observer(
  ({ clubAnimalsGame: report, handicapId, clubId, close }: ViewProps<'clubAnimals'>) => {
    const [winners] = useState(() => {
      // The first page of winners was loaded before the dialog opened.
      const load = ({ pos }: { pos: number }) =>
        pos || !report.list ? clubApi.getGuessDaily(handicapId, clubId, pos, limit) : Promise.resolve(report);
      const paged = new PagedList<GuessDaily['list'][number], GuessDaily>({ limit, load });
      paged.load();
      return paged;
    });
    const isSmall = winners.list.length < 4;
    const height = (width * (isSmall ? 303 : 366)) / 304;
    return (
      <GameCard
        name={isSmall ? 'animalDialogSmallBg' : 'animalDialogBg'}
        width={width}
        height={height}
        onClose={close}
      >
        <View style={styles.header}>
          <DigitImageNumber brown text={report.date} />
          <LocalPicture name="raffle_result" />
        </View>
        <View style={styles.middle}>
          <Picture name="animalDialogEmptyFrame" />
          <AnimalIconRow data={report.win_string} size={36 * W} cell={47.5 * W} style={styles.result} />
        </View>
        <View style={styles.list}>
          <RowList
            data={winners.list}
            ListHeaderComponent={<LocalPicture name="raffle_star" width={44 * W} style={styles.star} />}
            keyExtractor={({ user_id }) => String(user_id)}
            onEndReached={() => {
              // If a page of winners failed to load, scrolling on loads it again.
              if (winners.refreshState !== RefreshState.NoMoreData)
                winners.load(RefreshState.FooterRefreshing);
            }}
            renderItem={({ item: { user_id, nickname, diamond }, index }) => (
              <Winner
                index={index}
                user={{ id: String(user_id), nickname }}
                diamonds={diamond}
                onOpen={close}
              />
            )}
          />
        </View>
        <Tap
          label={translate('comeTestYourLuck')}
          style={styles.join}
          onPress={() => {
            ui.open('AnimalsGameMainScreen');
            close();
          }}
        >
          <LocalPicture name="raffle_join" width={128 * W} />
        </Tap>
      </GameCard>
    );
  },
);

const styles = StyleSheet.create({
  header: { ...row, gap: 6 * W, paddingTop: 16 * W, paddingHorizontal: 20 * W },
  middle: { alignSelf: 'center', marginTop: 20 * W },
  result: { position: 'absolute', top: 13 * W, left: 5 * W },
  list: {
    flex: 1,
    marginTop: 11 * W,
    marginBottom: 62 * W,
    marginHorizontal: 18 * W,
    borderRadius: 8 * W,
    backgroundColor: colors.card,
    overflow: 'hidden',
  },
  star: { marginTop: 10 * W, marginLeft: 16 * W },
  join: { position: 'absolute', bottom: 16 * W, alignSelf: 'center' },
});

export default ClubAnimalDailyDialog;
