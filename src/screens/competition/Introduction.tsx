import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import type { Id } from '../../api/types';
import { Button } from '../../components/Button';
import { PageWide } from '../../components/PageWide';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { Tap } from '../../components/Tap';
import { centred, colors, row, Style, type, W } from '../../components/theme';
import { FileCacheType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { CompetitionStatus } from '../../models/competition';
import { RefreshState } from '../../stores/paging/PagedList';
import { CompetitionChristmasItem } from './christmas/CompetitionChristmasItem';
import { End } from './End';
import { enterCompetition } from './enterCompetition';
import { Podium } from './Podium';

const { scrolledWidth } = Style.Constants;

interface Props {
  onRules: () => void;
  /** Called to reload the ranking after the member has entered a video. */
  onEntered: (state: RefreshState) => void;
}

/** Everything above the competition's ranking. */
export const Introduction = observer(({ onRules, onEntered }: Props) => {
  const { cover_url, competitionInfo } = createStores().worldActivityStore;
  const all = () => ui.open('WorldActivityAllScreen', { competitionInfo });
  return (
    <View>
      {cover_url && (
        <View style={styles.cover}>
          <PageWide>
            <RemotePicture uri={cover_url} cacheType={FileCacheType.Common} style={StyleSheet.absoluteFill} />
          </PageWide>
        </View>
      )}
      <View style={styles.end}>
        <End />
      </View>
      <CompetitionChristmasItem />
      <View style={styles.enter}>
        <Enter onEntered={onEntered} />
        <Tap onPress={onRules} style={styles.rulesTab}>
          <PageWide>
            <View style={[StyleSheet.absoluteFill, styles.rulesGround]} />
          </PageWide>
          <Text style={styles.rulesTabText}>{translate('newPlay')}</Text>
        </Tap>
      </View>
      <Tap role="link" onPress={all} style={styles.all}>
        <Text style={styles.allText}>{translate('seeAllCompetitionVideos')}</Text>
        <Picture name="icon_grey_right" size={10 * W} tint={colors.nightWords} />
      </Tap>
      {!!competitionInfo?.description && (
        <Text style={styles.rules}>{competitionInfo.description.replaceAll('<br>', '\n')}</Text>
      )}
      <Podium />
    </View>
  );
});

const labels: Record<number, TextKey> = { 0: 'participateCompetition', [-1]: 'resubmit' };

/** The button to enter a video in the competition, or a text why that isn't possible. */
const Enter = observer(({ onEntered }: Pick<Props, 'onEntered'>) => {
  const { worldActivityStore: store } = createStores();
  const { competitionInfo, isCompetitionEnd, masterInfo, my_submit_status: status } = store;
  if (isCompetitionEnd !== CompetitionStatus.Open || !competitionInfo)
    return <Text style={styles.closed}>{translate('competitionFinished')}</Text>;
  if (masterInfo) return <Text style={styles.closed}>{translate('defenseRuns')}</Text>;

  const celebrate = (submit_id: Id) => {
    onEntered(RefreshState.HeaderRefreshing);
    // Invite members to collect likes for their first video, but not for one that replaces another.
    if (status === 0 || status === -1)
      ui.open('WorldActivityAllScreen', { competitionInfo, needShare: true, submit_id });
  };
  return (
    <Button
      text={translate(labels[status ?? Number.NaN] ?? 'modifyVideo')}
      onPress={() => enterCompetition(competitionInfo.id, celebrate)}
      style={styles.button}
    />
  );
});

const styles = StyleSheet.create({
  cover: { width: scrolledWidth, height: (618 / 375) * scrolledWidth },
  end: {
    position: 'absolute',
    top: 260 * W,
    right: 65 * W,
    minWidth: 95 * W,
    alignItems: 'center',
    paddingVertical: 8 * W,
    paddingHorizontal: 10 * W,
    borderRadius: 8 * W,
    // A dark background keeps the countdown readable on any cover.
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  enter: { ...centred, minHeight: 48 * W },
  button: { width: 220 * W },
  closed: { fontSize: 17 * W, fontWeight: '600', color: colors.nightSoftWords },
  rulesTab: {
    position: 'absolute',
    right: 0,
    minHeight: 28 * W,
    paddingHorizontal: 8 * W,
    justifyContent: 'center',
  },
  rulesGround: {
    borderTopLeftRadius: 14 * W,
    borderBottomLeftRadius: 14 * W,
    backgroundColor: '#F8C81C',
  },
  rulesTabText: { fontSize: type.tiny, fontWeight: '600', color: colors.words },
  all: { ...row, minHeight: 44, alignSelf: 'center', columnGap: 6 * W, marginTop: 4 * W },
  allText: { fontSize: 13 * W, color: colors.nightWords },
  rules: {
    marginHorizontal: 40,
    marginBottom: 16 * W,
    fontSize: type.fine,
    lineHeight: 19 * W,
    textAlign: 'center',
    color: 'rgba(255,255,255,0.6)',
  },
});
