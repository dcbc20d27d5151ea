import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import type { FinishedMission } from '../../api/userApi';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { PagedListView } from '../../components/list/PagedListView';
import { useSharedList } from '../../components/list/useSharedList';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { Screen } from '../../components/screen/Screen';
import { Tap } from '../../components/Tap';
import { centred, colors, edge, row, type, W } from '../../components/theme';
import { config } from '../../core/config';
import { FileType, isYes } from '../../core/enums';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { isolated } from '../../i18n/isolated';
import { translate } from '../../i18n/translate';
import { dialogOf } from '../../services/overlay/dialogOf';
import { missionLike } from '../../services/spending/likes';
import { priceBy, spend } from '../../services/spending/spend';
import { TimeUtils } from '../../utils/time/TimeUtils';

const thumbSize = config.imgSize.worldWallThumbSize_133_n;
const keyOf = ({ id }: FinishedMission) => id;

/** A member's answers to the tasks of clubs. Each answer can be rewarded, any number of times. */
export default observer(function FinishedMissionScreen({
  route: { params },
}: PageProps<'FinishedMissionScreen'>) {
  const { finishedMissonStore: store } = createStores();
  useSharedList(store.missions, String(params.userID));
  return (
    <Screen title={isolated(params.nickname) + translate('missionOwner')}>
      <PagedListView
        paged={store.missions}
        Row={MissionCell}
        keyOf={keyOf}
        ListHeaderComponent={<View style={styles.top} />}
        empty={
          <EmptyList
            type={EmptyListIconType.Task}
            text={`${translate('noIcebreakers')}\n${translate('completeIcebreakerMore')}`}
          />
        }
      />
    </Screen>
  );
});

function look({ content_type, file_url }: FinishedMission): void {
  if (content_type === FileType.Video) ui.open('VideoPreviewProgress', { videoUrl: file_url });
  else ui.open('AlbumPreview', { imageArr: [{ url: file_url }], index: 0, thumbSize });
}

async function reward({ id }: FinishedMission, userId: string): Promise<void> {
  const { finishedMissonStore: store } = createStores();
  const price = await priceBy('club_task_praise_diamond');
  if (price === undefined) return;
  const { paid, answer } = await spend(missionLike, { id, userId }, price, {
    question: {
      isOff: async () => store.confirmNotShowAgain,
      switchOff: async () => store.setConfirmNotShowAgain(true),
      dialog: {
        ...dialogOf('rewardIcebreaker', 'rewardThisIcebreaker', 'reward', 'cancel'),
        type: 6,
        diamonds: price,
        notShowAgain: true,
      },
    },
    otherwise: 'outTimeContent',
  });
  if (paid) store.addLike(id, answer?.thumbsnum);
}

const MissionCell = observer(({ item: mission }: { item: FinishedMission }) => {
  const { content_type, file_url, thumbnail, title, created_time, thumbs_status, thumbsnum } = mission;
  const { finishedMissonStore: store } = createStores();
  const isFilm = content_type === FileType.Video;
  const isLiked = isYes(thumbs_status);
  return (
    <View style={styles.card}>
      <Tap rest={1000} label={title} onPress={() => look(mission)} style={styles.row}>
        <View>
          <RemotePicture uri={isFilm ? thumbnail : file_url} thumb={thumbSize} style={styles.picture} />
          {isFilm && (
            <View style={styles.play}>
              <Picture name="fiinishedMissonPlayIcon" />
            </View>
          )}
        </View>
        <View style={styles.words}>
          <Text numberOfLines={2} style={styles.title}>
            {title}
          </Text>
          <Text style={styles.date}>{TimeUtils.getMissionTime(created_time)}</Text>
        </View>
      </Tap>
      <Tap
        label={translate('reward')}
        onPress={() => reward(mission, store.missions.subject)}
        style={styles.like}
      >
        <Picture name={isLiked ? 'fiinishedMissonlikedIcon' : 'fiinishedMissonlikeIcon'} />
        {thumbsnum > 0 && <Text style={[styles.count, isLiked && styles.liked]}>{thumbsnum}</Text>}
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  top: { height: 15 * W },
  card: {
    marginHorizontal: edge,
    marginBottom: 20 * W,
    padding: 14 * W,
    borderRadius: 10 * W,
    backgroundColor: colors.page,
    boxShadow: '0 2px 10px rgba(0,0,0,0.08)',
  },
  row: { flexDirection: 'row', columnGap: 12 * W },
  picture: { width: 60 * W, height: 60 * W, borderRadius: 6 * W, backgroundColor: colors.card },
  play: { ...centred, ...StyleSheet.absoluteFill },
  words: { flex: 1, justifyContent: 'space-between' },
  title: { fontSize: 15 * W, lineHeight: 20 * W, color: colors.words },
  date: { fontSize: type.fine, color: colors.softWords },
  like: { ...row, alignSelf: 'flex-end', columnGap: 6 * W },
  count: { fontSize: 13 * W, color: colors.softWords },
  liked: { color: colors.goldInk },
});
