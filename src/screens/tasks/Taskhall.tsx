import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { PagedListView } from '../../components/list/PagedListView';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { colors, row, type, W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { isYes } from '../../core/enums';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import type { PersonalTaskRecord } from '../../models/personalTask';
import { openHomePage } from '../../services/user/openHomePage';
import { Counters } from './Counters';
import { completeTask } from './completeTask';
import { TaskCard } from './TaskCard';

/** The list of all members' tasks. */
export default observer(function Taskhall() {
  const { taskhallStore: store } = createStores();
  return (
    <Screen dark backdrop="task_bg" title={translate('missionLobby')}>
      <Counters progress={store.progress} />
      <PagedListView loads paged={store.tasks} Row={HostedTask} keyOf={({ id }) => id} />
    </Screen>
  );
});

const HostedTask = observer(({ item }: { item: PersonalTaskRecord }) => {
  const { taskhallStore: store } = createStores();
  const { id, user, complete_num, num, user_submit_flag } = item;
  const isFull = Number(complete_num) >= Number(num);
  const isDone = isFull || isYes(user_submit_flag);
  const label = !isDone ? 'toFinish' : isFull ? 'taskCompletedHasFilled' : 'submitSuccessfully';

  const complete = () =>
    completeTask(item, {
      refusalTitle: 'manUnableToComplete',
      thanks: 'submitSuccessfully',
      onNews: (news) => store.tasks.update((task) => (task.id === id ? { ...task, ...news } : task)),
    });
  return (
    <View style={styles.item}>
      {user && (
        <View style={styles.head}>
          <UserAvatar user={user} size={36 * W} vip="right" onPress={() => openHomePage(user.id)} />
          <Text numberOfLines={1} style={styles.name}>
            {user.nickname}
          </Text>
        </View>
      )}
      <View style={styles.pointer}>{!isDone && <Picture name="task_hall_tangle" />}</View>
      <TaskCard task={item} label={translate(label).trim()} onPress={isDone ? undefined : complete} />
    </View>
  );
});

const styles = StyleSheet.create({
  item: { paddingHorizontal: 16 * W, paddingBottom: 18 * W },
  head: { ...row, gap: 12 * W },
  name: { flexShrink: 1, fontSize: type.body, color: colors.nightWords },
  pointer: { height: 11 * W, justifyContent: 'flex-end', marginLeft: 9 * W },
});
