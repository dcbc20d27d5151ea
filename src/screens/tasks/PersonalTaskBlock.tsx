import { StyleSheet, Text, View } from 'react-native';
import { personalTaskApi } from '../../api/personalTaskApi';
import { safeObserver } from '../../components/ErrorBoundary';
import { useStillLoads } from '../../components/Together';
import { colors, type, W } from '../../components/theme';
import { useLatest } from '../../components/useLatest';
import { useFreshLoad, useStateOf } from '../../components/useLoad';
import { translate } from '../../i18n/translate';
import { afterSubmitting, type PersonalTaskRecord, type PersonalTasks } from '../../models/personalTask';
import { completeTask } from './completeTask';
import { TaskRow } from './TaskRow';

/** The tasks on a man's page. Hidden if there are none. */
export const PersonalTaskBlock = safeObserver(({ userId, isSelf }: { userId: string; isSelf: boolean }) => {
  const [tasks, setTasks] = useStateOf<PersonalTasks>([userId], 'tasksOf');
  const [failure, again] = useFreshLoad(
    () => personalTaskApi.getPersonalTask(userId).then(setTasks),
    [userId, setTasks],
  );
  useStillLoads(!tasks && !failure);
  const latest = useLatest(tasks);

  const complete = (task: PersonalTaskRecord) =>
    completeTask(task, {
      onDone() {
        setTasks(latest.current && afterSubmitting(latest.current, task.id));
        // Loads the tasks again: a response that is already on its way doesn't include the submission.
        again();
      },
      onNews: again,
    });
  if (!tasks?.list.length) return null;
  return (
    <View style={styles.block}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {translate('myGame')}
      </Text>
      {tasks.list.map((task, index) => (
        <TaskRow key={task.id} task={task} first={index === 0} isSelf={isSelf} onDo={() => complete(task)} />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  block: { marginTop: 16 * W },
  title: { fontSize: type.small, color: colors.nightSoftWords },
});
