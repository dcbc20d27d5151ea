import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { chatService } from '../../services/chat/chatService';
import { confirm } from '../../services/overlay/dialogOf';
import { underLoading } from '../../services/overlay/underLoading';
import { tellFriendRefusal } from './refusals';

/** Asks for confirmation, ends a friendship and deletes its conversation. Then calls `ended`. */
export async function endFriendship(userId: string, ended?: () => void): Promise<void> {
  if (!(await confirm('sureToDeleteFriend', 'pleaseMakeAConsideration', 'deleteFriend'))) return;
  try {
    await underLoading(() => chatService.deleteFriend(userId));
    ui.toast(translate('deletedSuccessfully'), 'success');
    ended?.();
  } catch (failure) {
    tellFriendRefusal(failure, 'youCanNotDelete');
  }
}
