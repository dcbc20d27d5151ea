import type { friendApi } from '../../api/friendApi';
import { config } from '../../core/config';
import { Flag, flagOf } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { ChatGiftStatus, type GiftContent } from '../../models/chat';
import type { GiftItem } from '../../models/gift';
import { chatBaseService } from '../../services/chat/chatBaseService';
import { tellGradeTooLow } from '../../services/overlay/dialogOf';
import { offerDiamonds, type Reaction, type Refusals } from '../../services/refusal/tellRefusal';
import { gift } from '../../services/spending/gifts';
import { spend } from '../../services/spending/spend';

type SentGift = Awaited<ReturnType<typeof friendApi.sendGift>>;

interface GiftToSend {
  giftItem: GiftItem;
  num: number;
  receiver_id: string;
  /** Private gifts don't count for the ranking. */
  isPrivate: boolean;
  /** The message to a stranger. The gift is then also a friend request. */
  note?: string;
}

const tooManyFriends = 'Number of friends arrived Online,';

const tellLimit = (num: string) =>
  tellGradeTooLow('notAllowAddFriend', { text: format(translate('notAllowAddFriendContent'), { num }) });

const failures: { refusals: Refusals; otherwise: Reaction } = {
  refusals: {
    Balance_not_enough: offerDiamonds(),
    'Not Friend': 'sendGiftNotFriendAlert',
  },
  otherwise({ status, message }) {
    if (status === 409) return ui.toast(translate('alreadyYourFriend'));
    const isLimit = status === 403 && message.includes(tooManyFriends);
    return isLimit && tellLimit(String(Number(message.split(',')[1])));
  },
};

/** Returns the chat message of a gift that is still closed. */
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

/** Pays and sends a gift. Resolves to whether that worked. */
export async function sendGift(wish: GiftToSend): Promise<boolean> {
  const { giftItem, num, receiver_id, isPrivate, note } = wish;
  const isFriend = note === undefined;
  const private_flag = flagOf(!isPrivate);
  const body = isFriend
    ? { gift_id: giftItem.id, receiver_id, num, private_flag, client_uuid: '1' }
    : { gift_id: giftItem.id, receiver_id, num, flag_apply: Flag.yes, apply_content: note, private_flag };
  const { paid, answer, isTold } = await spend(
    gift,
    { gift: giftItem, body },
    giftItem.value * num,
    failures,
  );
  // If the response got lost, the gift's chat message arrives over the socket.
  if (answer && isFriend)
    chatBaseService
      .sendGift(createStores().privateChatStore, wrapped(wish, answer), receiver_id)
      .catch(() => {});
  if (paid && !isTold) ui.toast(translate(isFriend ? 'GiftSent' : 'FriendRequestSent'), 'success');
  return paid;
}
