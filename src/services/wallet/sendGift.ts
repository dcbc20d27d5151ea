import { ApiFailure } from '../../api/ApiFailure';
import { friendApi } from '../../api/friendApi';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { ChatGiftStatus, type GiftContent } from '../../models/chat';
import type { GiftItem } from '../../models/gift';
import { chatBaseService } from '../chat/chatBaseService';
import { OverlayUtil } from '../overlay/OverlayUtil';
import { tellRefusal } from '../refusal/tellRefusal';
import { paying } from './paying';

type SentGift = Awaited<ReturnType<typeof friendApi.sendGift>>;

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
  if (type === 'confirm') ui.open('RankPrivilegeScreen');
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
    'Not Friend': 'sendGiftNotFriendAlert',
  });
}

/** What the friend finds in the chat: a box that is still closed. */
const wrapped = ({ giftItem, num }: GiftToSend, answer: SentGift): GiftContent => ({
  recordId: answer.gift_record_id,
  boxType: answer.gift_level,
  status: ChatGiftStatus.Wrapped,
  id: giftItem.id,
  image: giftItem.image + config.imgSize.giftThumbSize_130_130,
  number: num,
  name: giftItem.name,
  name_en: giftItem.name_en,
  name_en_complex: giftItem.name_en_complex,
});

/** True when the gift is on its way and paid. */
export async function sendGift(wish: GiftToSend): Promise<boolean> {
  const { giftItem, num, receiver_id, isPrivate, note } = wish;
  const { selfStore, privateChatStore } = createStores();
  const isFriend = note === undefined;
  const private_flag = isPrivate ? 0 : 1;
  const gift = { gift_id: giftItem.id, receiver_id, num };
  try {
    const body = isFriend
      ? { ...gift, private_flag, client_uuid: '1' }
      : { ...gift, flag_apply: 1 as const, apply_content: note, private_flag };
    const answer = await paying(giftItem.value * num, () => friendApi.sendGift(body));
    if (answer) selfStore.updateDiamonds(answer.account);
    // Of a gift whose answer was lost, the chat hears over the socket.
    if (answer && isFriend)
      chatBaseService.sendGift(privateChatStore, wrapped(wish, answer), receiver_id).catch(() => {});
  } catch (failure) {
    tell(failure);
    return false;
  }
  ui.toast(translate(isFriend ? 'GiftSent' : 'FriendRequestSent'), 'success');
  return true;
}
