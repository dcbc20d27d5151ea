import { ApiFailure } from '../../api/ApiFailure';
import { friendApi } from '../../api/friendApi';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { ChatGiftStatus } from '../../models/chat';
import type { GiftItem } from '../../models/gift';
import { chatBaseService } from '../chat/chatBaseService';
import { OverlayUtil } from '../overlay/OverlayUtil';
import { tellRefusal } from '../refusal/tellRefusal';

export interface GiftToSend {
  giftItem: GiftItem;
  num: number;
  receiver_id: string;
  /** It adds nothing to the ranking. */
  isPrivate: boolean;
  /** Given to a stranger: the gift asks for friendship. */
  note?: string;
}

const tooManyFriends = 'Number of friends arrived Online,';

async function tellLimit(num: string): Promise<void> {
  ui.hideKeyboard();
  const { type } = await ui.ask({
    type: 2,
    title: translate('notAllowAddFriend'),
    content: format(translate('notAllowAddFriendContent'), { num }),
    cancelString: translate('cancel'),
    btnString: translate('knewDetial'),
  });
  if (type === 'confirm') ui.open('RankPrivilegeScreen', undefined, 'RankPrivilegeScreen');
}

function tell(failure: unknown): void {
  if (failure instanceof ApiFailure && !failure.shown) {
    if (failure.status === 409) return ui.toast(translate('alreadyYourFriend'));
    if (failure.status === 403 && failure.message.includes(tooManyFriends))
      return void tellLimit(String(Number(failure.message.split(',')[1])));
  }
  tellRefusal(failure, {
    Balance_not_enough: () => {
      ui.toast(translate('insufficientDiamonds'));
      OverlayUtil.showPay();
    },
    'User Banned': 'theAccountHasBeenBanned',
    'Not Friend': 'sendGiftNotFriendAlert',
  });
}

/** True when the gift is on its way and paid. */
export async function sendGift({
  giftItem,
  num,
  receiver_id,
  isPrivate,
  note,
}: GiftToSend): Promise<boolean> {
  const { selfStore, privateChatStore, giftStore } = createStores();
  const isFriend = note === undefined;
  const private_flag = isPrivate ? 0 : 1;
  const gift = { gift_id: giftItem.id, receiver_id, num };
  try {
    const answer = await friendApi.sendGift(
      isFriend
        ? { ...gift, private_flag, client_uuid: '1' }
        : { ...gift, flag_apply: 1, apply_content: note, private_flag },
    );
    selfStore.updateDiamonds(answer.account);
    ui.toast(translate(isFriend ? 'GiftSent' : 'FriendRequestSent'), 'success');
    if (!isFriend) return true;
    const known = giftStore.getGift(giftItem.id);
    chatBaseService
      .sendGift(
        privateChatStore,
        {
          recordId: answer.gift_record_id,
          boxType: answer.gift_level,
          status: ChatGiftStatus.Wrapped,
          id: giftItem.id,
          image: giftItem.image + config.imgSize.giftThumbSize_130_130,
          number: num,
          name: giftItem.name,
          name_en: known?.name_en,
          name_en_complex: known?.name_en_complex,
        },
        receiver_id,
      )
      .catch(() => {});
    return true;
  } catch (failure) {
    tell(failure);
    return false;
  }
}
