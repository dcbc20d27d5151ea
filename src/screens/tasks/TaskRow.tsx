import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { centred, colors, hairline, row, type, W } from '../../components/theme';
import { FileType } from '../../core/enums';
import { translate } from '../../i18n/translate';
import type { PersonalTaskRecord } from '../../models/personalTask';
import { oneLine } from '../../utils/text/text';
import { isOpen } from './completeTask';
import { editTask, stateOf } from './tasks';

interface Props {
  task: PersonalTaskRecord;
  /** The reader's own task: it is changed, not done. */
  isSelf: boolean;
  /** Nothing stands above it. */
  first: boolean;
  onDo: () => void;
}

/** What somebody asks for, and what it is worth: a line of the page of its owner. */
export const TaskRow = observer(({ task, isSelf, first, onDo }: Props) => {
  const open = isSelf || isOpen(task);
  const isPhoto = Number(task.content_type) === FileType.Image;
  return (
    <View style={[styles.row, !first && styles.next]}>
      <Picture name={isPhoto ? 'task_picture_new' : 'task_video_new'} size={36 * W} />
      <View style={styles.words}>
        <Text numberOfLines={3} style={styles.text}>
          {oneLine(task.context)}
        </Text>
        <View style={styles.line}>
          <Text style={styles.small}>{translate('giftReward')}</Text>
          <Picture name="rose" size={14 * W} />
          <Text style={styles.small}>X {task.reward}</Text>
        </View>
      </View>
      <Tap
        rest={1000}
        disabled={!open}
        onPress={isSelf ? () => editTask(task) : onDo}
        style={[styles.button, !open && styles.done]}
      >
        <Text style={styles.buttonText}>{isSelf ? translate('editTask') : stateOf(task)}</Text>
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { ...row, gap: 12 * W, minHeight: 76 * W, paddingVertical: 12 * W },
  next: { borderTopWidth: hairline, borderTopColor: 'rgba(255,255,255,0.2)' },
  words: { flex: 1, gap: 6 * W },
  text: { fontSize: type.body, lineHeight: 20 * W, color: colors.nightWords },
  line: { ...row, gap: 4 * W },
  small: { fontSize: type.small, color: colors.nightSoftWords },
  button: {
    ...centred,
    minWidth: 70 * W,
    minHeight: 34 * W,
    paddingHorizontal: 10 * W,
    borderRadius: 17 * W,
    borderWidth: 1,
    borderColor: colors.gold,
  },
  done: { borderColor: 'transparent', opacity: 0.5 },
  buttonText: { fontSize: type.small, color: colors.goldLight },
});
