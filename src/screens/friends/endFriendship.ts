import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { chatService } from '../../services/chat/chatService';
import { underLoading } from '../../services/overlay/underLoading';
import { oneAtATime } from '../../utils/oneAtATime';
import { tellFriendRefusal } from './refusals';

const once = oneAtATime();

/** Asks first: the whole conversation goes with the friend. `ended` hears of it when both have gone. */
export const endFriendship = (userId: string, ended?: () => void): Promise<void> =>
  once(async () => {
    const { type } = await ui.ask({
      type: 2,
      title: translate('sureToDeleteFriend'),
      content: translate('pleaseMakeAConsideration'),
      btnString: translate('deleteFriend'),
      cancelString: translate('cancel'),
    });
    if (type !== 'confirm') return;
    try {
      await underLoading(() => chatService.deleteFriend(userId));
      ui.toast(translate('deletedSuccessfully'), 'success');
      ended?.();
    } catch (failure) {
      tellFriendRefusal(failure, 'youCanNotDelete');
    }
  });
