import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
import { Picture } from '../../components/Picture';
import { Roses } from '../../components/Roses';
import { colors, hairline, row, type, W } from '../../components/theme';
import { FileType } from '../../core/enums';
import { translate } from '../../i18n/translate';
import type { PersonalTaskRecord } from '../../models/personalTask';
import { oneLine } from '../../utils/text/text';
import { isOpen } from './completeTask';
import { editTask, stateOf } from './tasks';

interface Props {
  task: PersonalTaskRecord;
  /** True for the signed-in member's own task, which can be edited but not done. */
  isSelf: boolean;
  /** True for the first row, which has no line above it. */
  first: boolean;
  onDo: () => void;
}

/** A task on its owner's page, with its reward. */
export const TaskRow = observer(({ task, isSelf, first, onDo }: Props) => {
  const open = isSelf || isOpen(task);
  const isPhoto = task.content_type === FileType.Image;
  return (
    <View style={[styles.row, !first && styles.next]}>
      <Picture name={isPhoto ? 'task_picture_new' : 'task_video_new'} size={36 * W} />
      <View style={styles.words}>
        <Text numberOfLines={3} style={styles.text}>
          {oneLine(task.context)}
        </Text>
        <View style={styles.line}>
          <Text style={styles.small}>{translate('giftReward')}</Text>
          <Roses diamonds={task.reward} style={styles.reward} />
        </View>
      </View>
      <Button
        small
        outlined
        dark
        rest={1000}
        disabled={!open}
        text={isSelf ? translate('editTask') : stateOf(task)}
        onPress={isSelf ? () => editTask(task) : onDo}
      />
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
  reward: { fontWeight: '400', color: colors.nightSoftWords },
});
