import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { PagedListView } from '../../components/list/PagedListView';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { Tap } from '../../components/Tap';
import { colors, goldShine, type, W } from '../../components/theme';
import { useOneAtATime } from '../../components/useOneAtATime';
import { UserAvatar } from '../../components/user/UserAvatar';
import { FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { PersonalTaskRecord } from '../../models/personalTask';
import { completeTask } from '../../services/task/completeTask';
import { Counters } from './Counters';

/** Everybody's small challenges. */
export default observer(function Taskhall() {
  const { taskhallStore: store } = createStores();
  useEffect(() => {
    store.tasks.load();
  }, [store]);
  return (
    <Screen dark title={translate('missionLobby')}>
      <Counters progress={store.progress} />
      <PagedListView
        paged={store.tasks}
        Row={TaskCard}
        keyOf={({ id }) => id}
        empty={<EmptyList type={EmptyListIconType.Task} text={translate('noTaskHistory')} />}
      />
    </Screen>
  );
});

const TaskCard = observer(({ item }: { item: PersonalTaskRecord }) => {
  const { taskhallStore: store } = createStores();
  const attempt = useOneAtATime();
  const { user, complete_num, num, reward } = item;
  const isFull = Number(complete_num) >= Number(num);
  const isDone = isFull || store.completed.has(item.id);

  const complete = async () => {
    if (await completeTask(item)) store.updateSubmitCount(item.id);
  };
  const label = translate(
    !isDone ? 'toFinish' : isFull ? 'taskCompletedHasFilled' : 'submitSuccessfully',
  ).trim();
  return (
    <View style={styles.item}>
      {user && (
        <View style={styles.head}>
          <UserAvatar
            user={user}
            size={36 * W}
            vip="right"
            onPress={() => ui.open('HomePage', { userID: user.id }, `HomePage${user.id}`)}
          />
          <Text numberOfLines={1} style={styles.name}>
            {user.nickname}
          </Text>
        </View>
      )}
      <LinearGradient
        colors={isDone ? ['transparent', 'transparent'] : goldShine}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 1 }}
        style={[styles.card, isDone && styles.done]}
      >
        <Picture
          name={Number(item.content_type) === FileType.Image ? 'task_picture' : 'task_video'}
          size={36 * W}
        />
        <View style={styles.words}>
          <Text numberOfLines={3} style={[styles.text, isDone && styles.light]}>
            {item.context}
          </Text>
          <View style={styles.line}>
            <Picture name="rose" size={14 * W} />
            <Text style={[styles.small, isDone && styles.light]}>
              X {reward} {translate('packetReward').trim()}
            </Text>
          </View>
        </View>
        <View style={styles.end}>
          <Tap
            disabled={isDone}
            onPress={() => attempt(complete)}
            style={[styles.button, isDone && styles.outlined]}
          >
            <Text style={[styles.buttonText, isDone && styles.light]}>{label}</Text>
          </Tap>
          <Text style={[styles.small, isDone && styles.light]}>
            {complete_num}/{num}
          </Text>
        </View>
      </LinearGradient>
    </View>
  );
});

const styles = StyleSheet.create({
  item: { paddingHorizontal: 16 * W, paddingBottom: 18 * W },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 * W, marginBottom: 8 * W },
  name: { flexShrink: 1, fontSize: type.body, color: colors.white },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12 * W,
    minHeight: 86 * W,
    padding: 14 * W,
    borderRadius: 12 * W,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  done: { borderColor: colors.line },
  words: { flex: 1, gap: 6 * W },
  text: { fontSize: type.body, lineHeight: 20 * W, color: colors.night },
  light: { color: colors.silver },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 * W },
  small: { fontSize: type.tiny, color: colors.slate },
  end: { alignItems: 'center', gap: 6 * W },
  button: {
    minWidth: 76 * W,
    minHeight: 34 * W,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 10 * W,
    borderRadius: 17 * W,
    backgroundColor: colors.white,
  },
  outlined: { borderWidth: 1, borderColor: colors.line, backgroundColor: 'transparent' },
  buttonText: { fontSize: type.small, fontWeight: '600', color: colors.goldInk },
});
