import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { personalTaskApi } from '../../api/personalTaskApi';
import { Button } from '../../components/Button';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { PagedListView } from '../../components/list/PagedListView';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { Screen } from '../../components/screen/Screen';
import { Tap } from '../../components/Tap';
import { centred, colors, hairline, row, type, W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { config } from '../../core/config';
import { FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import type { PersonalTaskSubmission } from '../../models/personalTask';
import { showVerdict } from '../../services/chat/actions/tasks';
import { confirm, dialogOf } from '../../services/overlay/dialogOf';
import { underLoading } from '../../services/overlay/underLoading';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { reward as rewardPayment } from '../../services/spending/rewards';
import { spend } from '../../services/spending/spend';
import { openHomePage } from '../../services/user/openHomePage';
import { diamondsAsYuan } from '../../services/wallet/amounts';
import { worldWallItemTimeshowPipe } from '../../utils/time/calendar';

const verdicts: Record<number, TextKey> = { 1: 'hasReward', [-1]: 'rejectedMission' };
const thumb = config.imgSize.worldWallThumbSize_133_n;

/** The answers to the member's tasks, which can be rewarded or rejected. */
export default observer(function TaskHistoryScreen() {
  const { proofs } = createStores().taskHistoryStore;
  return (
    <Screen dark backdrop="task_bg" title={translate('taskHistory')}>
      <PagedListView
        loads
        paged={proofs}
        Row={Proof}
        keyOf={({ id }) => id}
        footerTexts={{ noMoreData: '' }}
        empty={<EmptyList dark type={EmptyListIconType.Task} text={translate('noTaskHistory')} />}
      />
    </Screen>
  );
});

function openFile({ file }: PersonalTaskSubmission): void {
  if (file.content_type === FileType.Video) ui.open('VideoPreviewProgress', { videoUrl: file.file_url });
  else ui.open('AlbumPreview', { thumbSize: thumb, imageArr: [{ ...file, url: file.file_url }], index: 0 });
}

const Proof = observer(({ item }: { item: PersonalTaskSubmission }) => {
  const { id, user, task, file, created_at } = item;
  const known = { 'Already Liked': () => showVerdict(id, 'praise') };
  const isVideo = file.content_type === FileType.Video;
  const width = 133 * W;
  const height = file.width && file.height ? Math.floor((file.height * width) / file.width) : 240;

  const reject = async () => {
    if (!(await confirm('rejectPersonalTaskAlertTitle', 'rejectPersonalTaskAlertContent', 'confirm'))) return;
    await underLoading(async () => {
      try {
        await personalTaskApi.reject(id);
        await showVerdict(id, 'reject');
      } catch (failure) {
        tellRefusal(failure, known, 'outTimeContent');
      }
    });
  };
  const reward = async () => {
    const text =
      translate('rewardingTheMission1') + diamondsAsYuan(task.reward) + translate('rewardingTheMission2');
    await spend(rewardPayment, { submitId: id, userId: user.id }, task.reward, {
      question: { dialog: { ...dialogOf('rewardMission', { text }, 'confirm', 'cancel'), ofPage: true } },
      loading: true,
      refusals: known,
      otherwise: ({ status }) => status === 403 && ui.toast(translate('insufficientDiamonds')),
    });
  };

  const state = Number(item.like_flag);
  const verdict = verdicts[state];
  return (
    <View style={styles.row}>
      <UserAvatar user={user} size={36 * W} vip="right" onPress={() => openHomePage(user.id)} />
      <View style={styles.body}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {user.nickname}
          </Text>
          <Text style={styles.small}>{worldWallItemTimeshowPipe(created_at)}</Text>
        </View>
        <Text style={styles.text}>{task.context}</Text>
        <Tap label={task.context} onPress={() => openFile(item)} style={[styles.proof, { width, height }]}>
          <RemotePicture
            uri={isVideo ? file.thumbnail_url : file.file_url}
            thumb={thumb}
            style={{ width, height }}
          />
          {isVideo && <Picture name="icon_video_play" size={43 * W} style={styles.play} />}
        </Tap>
        {verdict && <Text style={styles.state}>{translate(verdict)}</Text>}
        {state === 0 && (
          <View style={styles.line}>
            <Button
              dark
              outlined
              text={translate('rejectPersonalMission')}
              onPress={reject}
              style={styles.button}
            />
            <Button text={translate('personalTaskPraiseTitle')} onPress={reward} style={styles.button} />
          </View>
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: 14 * W,
    padding: 16 * W,
    borderBottomWidth: hairline,
    borderBottomColor: colors.nightLine,
  },
  body: { flex: 1, gap: 8 * W },
  line: { ...row, gap: 10 * W },
  name: { flex: 1, fontSize: type.body, fontWeight: '600', color: colors.nightWords },
  small: { fontSize: type.tiny, color: colors.nightSoftWords },
  text: { fontSize: type.body, lineHeight: 20 * W, color: colors.nightSoftWords },
  proof: { ...centred, borderRadius: 8 * W, overflow: 'hidden' },
  play: { position: 'absolute' },
  button: { flex: 1 },
  state: {
    alignSelf: 'flex-start',
    paddingHorizontal: 12 * W,
    paddingVertical: 5 * W,
    borderRadius: 4 * W,
    borderWidth: 1,
    borderColor: colors.nightLine,
    fontSize: type.small,
    color: colors.nightSoftWords,
  },
});
