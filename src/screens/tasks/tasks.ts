import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { PersonalTaskRecord } from '../../models/personalTask';
import { isOpen } from './completeTask';

export function editTask(task: PersonalTaskRecord): void {
  const { context: oldTaskDesc, id: taskId, content_type, reward, shot } = task;
  ui.open('EditTaskScreen', { oldTaskDesc, taskId, content_type, reward, shot });
}

/** Returns the text of a task's button. */
export function stateOf(task: PersonalTaskRecord): string {
  if (isOpen(task)) return translate('toComplete');
  return translate(task.user_submit_flag === 1 ? 'hasSubmittedBtn' : 'taskCompletedHasFilled').trim();
}
