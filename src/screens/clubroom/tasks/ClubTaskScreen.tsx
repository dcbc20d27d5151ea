import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { clubApi } from '../../../api/clubApi';
import { clubTaskApi } from '../../../api/clubTaskApi';
import { safeObserver } from '../../../components/ErrorBoundary';
import { ProfileInfoRow } from '../../../components/form/ProfileInfoRow';
import { Heading } from '../../../components/Heading';
import { RowList } from '../../../components/list/RowList';
import { Waiting } from '../../../components/list/Waiting';
import { Picture } from '../../../components/Picture';
import { Room } from '../../../components/Room';
import { Screen } from '../../../components/screen/Screen';
import { TickerRoom } from '../../../components/screen/TickerRoom';
import { colors, row, W } from '../../../components/theme';
import { useLoad } from '../../../components/useLoad';
import { FileType } from '../../../core/enums';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { ClubUser } from '../../../models/club';
import type { ClubTask } from '../../../models/club/ClubTask';
import { isMe } from '../../../services/user/isMe';
import { oneLine } from '../../../utils/text/text';
import { TaskWhitelistRow } from './TaskWhitelistRow';

type Tomorrow = Pick<ClubTask, 'content_type' | 'content'>;

/** Tomorrow's task of a club, and the members who are exempt from tasks. */
export default observer(function ClubTaskScreen({ route }: PageProps<'ClubTaskScreen'>) {
  const { clubId } = route.params;
  const [task, setTask] = useState<Tomorrow>();
  const [members, setMembers] = useState<ClubUser[]>([]);
  const [failure, again] = useLoad(
    () =>
      Promise.all([
        clubTaskApi.getTomorrowClubTask(clubId).then(setTask),
        clubApi
          .getClubMemberList(clubId, 0, 0)
          .then(({ list }) => setMembers(list.filter((member) => member && !isMe(member.id)))),
      ]),
    [clubId],
  );
  const change = (changed: ClubUser) =>
    setMembers((old) => old.map((member) => (member.id === changed.id ? changed : member)));
  return (
    <Screen>
      <RowList
        data={members}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => <TaskWhitelistRow clubId={clubId} member={item} onChange={change} />}
        contentContainerStyle={styles.page}
        ListHeaderComponent={
          <>
            {failure && <Waiting tight failure={failure} onRetry={again} />}
            {(task || !failure) && (
              <Room name="tomorrowsTask" of={[clubId]} usual={112 * W}>
                {task && <Preview task={task} />}
              </Room>
            )}
            <Heading text={translate('taskOfClub')} edge={0} />
            <ProfileInfoRow
              clubFlag
              borderBottomFlag
              rightImg
              left={translate('makeTomorrowMission')}
              style={styles.row}
              onNavigation={() => ui.open('ClubSetTaskScreen', { clubId })}
            />
            {members.length > 0 && (
              <>
                <Text role="heading" style={styles.section}>
                  {translate('missionWhitelist')}
                </Text>
                <Text style={styles.note}>{translate('missionWhitelistNote')}</Text>
              </>
            )}
          </>
        }
        ListFooterComponent={members.length ? TickerRoom : null}
      />
    </Screen>
  );
});

const Preview = safeObserver(({ task }: { task: Tomorrow }) => {
  const isPhoto = task.content_type === FileType.Image;
  return (
    <View style={styles.card}>
      <Picture
        name={isPhoto ? 'tomarrow_task_picture_bg' : 'tomarrow_task_video_bg'}
        resizeMode="cover"
        style={styles.fill}
      />
      <Picture name={isPhoto ? 'task_picture' : 'task_video'} width={40 * W} />
      <View style={styles.words}>
        <Text style={styles.heading}>{translate('tomorrowMission')}</Text>
        <Text style={styles.task}>{oneLine(task.content)}</Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { paddingHorizontal: 16 * W },
  card: {
    ...row,
    minHeight: 96 * W,
    marginVertical: 8 * W,
    columnGap: 14 * W,
    padding: 18 * W,
    borderRadius: 12 * W,
    overflow: 'hidden',
    backgroundColor: colors.nightCard,
  },
  fill: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  words: { flex: 1, rowGap: 4 * W },
  heading: { fontSize: 13 * W, color: colors.goldLight },
  task: { fontSize: 16 * W, lineHeight: 22 * W, fontWeight: '600', color: colors.nightWords },
  row: { marginHorizontal: 0 },
  section: { marginTop: 28 * W, fontSize: 17 * W, fontWeight: '700', color: colors.words },
  note: {
    marginTop: 6 * W,
    marginBottom: 8 * W,
    fontSize: 13 * W,
    lineHeight: 18 * W,
    color: colors.softWords,
  },
});
