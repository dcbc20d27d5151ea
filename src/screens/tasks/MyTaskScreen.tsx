import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { PagedListView } from '../../components/list/PagedListView';
import { Waiting } from '../../components/list/Waiting';
import { Screen } from '../../components/screen/Screen';
import { colors, row, type, W } from '../../components/theme';
import { useFreshLoad } from '../../components/useLoad';
import { UserAvatar } from '../../components/user/UserAvatar';
import { whenKnown } from '../../components/whenKnown';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { isolated } from '../../i18n/isolated';
import { translate } from '../../i18n/translate';
import type { PersonalTaskRecord, PersonalTaskReward } from '../../models/personalTask';
import { openHomePage } from '../../services/user/openHomePage';
import { diamondsAsYuan, yuan } from '../../services/wallet/amounts';
import { Counters } from './Counters';
import { completeTask, isOpen } from './completeTask';
import { TaskCard } from './TaskCard';
import { editTask, stateOf } from './tasks';

/** One member's tasks: to change them as their owner, or to do them. */
export default observer(function MyTaskScreen({ route }: PageProps<'MyTaskScreen'>) {
  const { userID, isSelf = false } = route.params;
  const { taskPersonalStore: store, taskRewardListStore, selfStore } = createStores();
  // Reload on return: the store holds the tasks of one member only, and a page above may have loaded
  // another's.
  useFreshLoad(() => store.getPersonalTask(userID), [store, userID]);

  const isLoading = store.total_send === undefined && !store.failed;
  const history = {
    text: translate('missionHistory'),
    onPress: () => ui.open('TaskHistoryScreen'),
  };
  return (
    <Screen dark backdrop="task_bg" title={translate('myMissionCenter')} right={isSelf ? history : null}>
      {selfStore.isWoman() && <Counters progress={store.progress} />}
      <PagedListView
        loads
        // Below the tasks, whose height isn't known before they have come.
        paged={isSelf || isLoading ? none : taskRewardListStore.rewards}
        pull={false}
        Row={Reward}
        keyOf={({ id }) => id}
        ListHeaderComponent={<Tasks isSelf={isSelf} />}
        footerTexts={{ noMoreData: '' }}
      />
    </Screen>
  );
});

const none = { list: [], refreshState: 0, load: () => {} };

const Tasks = observer(({ isSelf }: { isSelf: boolean }) => {
  const { taskPersonalStore: store } = createStores();
  const complete = (task: PersonalTaskRecord) =>
    completeTask(task, {
      onDone: () => store.countSubmission(task.id),
      onNews: (news) => store.modTask(task.id, news),
    });
  return (
    <View style={styles.tasks}>
      {store.total_send === undefined && (
        <Waiting tight dark failure={store.failed} onRetry={() => store.getPersonalTask(store.userId)} />
      )}
      {store.total_send !== undefined && !store.list.length && (
        <EmptyList tight dark type={EmptyListIconType.Task} text={translate('noIcebreakers')} />
      )}
      {store.list.map((task) =>
        isSelf ? (
          <TaskCard
            key={task.id}
            isSelf
            task={task}
            label={translate('editTask')}
            onPress={() => editTask(task)}
          />
        ) : (
          <TaskCard
            key={task.id}
            task={task}
            label={stateOf(task)}
            onPress={isOpen(task) ? () => complete(task) : undefined}
          />
        ),
      )}
      {!isSelf && (store.total_send !== undefined || store.failed) && (
        <View style={styles.news}>
          <Text style={styles.title}>{translate('taskDynamics')}</Text>
          <Text style={styles.small}>
            {translate('totalSend')} {whenKnown(store.total_send, (sum) => yuan(diamondsAsYuan(sum)))}
          </Text>
        </View>
      )}
    </View>
  );
});

const Reward = observer(({ item: { user, reward } }: { item: PersonalTaskReward }) => {
  return (
    <View style={styles.reward}>
      <UserAvatar user={user} size={36 * W} vip="right" onPress={() => openHomePage(user.id)} />
      <Text style={styles.text}>
        {isolated(user.nickname)} {translate('hasGot').trim()} {yuan(diamondsAsYuan(reward))}{' '}
        {translate('rewardOfTask').trim()}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  tasks: { gap: 12 * W, paddingHorizontal: 16 * W, paddingTop: 12 * W },
  news: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    marginTop: 16 * W,
    marginBottom: 8 * W,
  },
  title: { fontSize: 17 * W, fontWeight: '700', color: colors.nightWords },
  small: { fontSize: type.small, color: colors.nightSoftWords },
  reward: { ...row, gap: 14 * W, paddingHorizontal: 16 * W, paddingVertical: 8 * W },
  text: { flex: 1, fontSize: type.body, color: colors.nightSoftWords },
});
