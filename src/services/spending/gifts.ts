import { friendApi, type GiftBody } from '../../api/friendApi';
import { type GiftRecord, rechargeApi } from '../../api/rechargeApi';
import type { Flag } from '../../core/enums';
import { createStores } from '../../core/registry';
import { sameId } from '../../core/sameId';
import { ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import type { GiftItem } from '../../models/gift';
import { videoCallService } from '../call/videoCallService';
import { nicknameOf } from '../user/nicknameOf';
import { NotPaid, payable } from './payable';
import { clockTime, isSince, proofByCount, proofIn } from './proof';

interface GiftWish {
  gift: GiftItem;
  body: GiftBody;
}

/** The picture's file: addresses may differ in their host and in the size that they ask for. */
const fileOf = (address: string) => address.split(/[?&]/)[0].split('/').at(-1);

/** Gifts to friends, and those that ask a stranger for friendship. */
export const gift = payable({
  kind: 'gift',
  subject: ({ body }: GiftWish) => `${body.num} of ${body.gift_id} for ${body.receiver_id}`,
  name: async ({ body }) =>
    format(translate('flag_apply' in body && body.flag_apply ? 'requestWithGift' : 'giftFor'), {
      name: await nicknameOf(body.receiver_id),
    }),
  send: ({ body }) => friendApi.sendGift(body),
  requiredFields: ['account', 'gift_record_id'],
  async priceNow({ gift, body }) {
    const value = await createStores().giftStore.priceToday(gift.id, !body.flag_apply);
    return value && value * body.num;
  },

  async find({ gift: { image }, body }, payment) {
    const { list } = await rechargeApi.getSendReceiveGiftList(0, 20, 'send');
    const toReceiver = list.filter(
      ({ user, created_at }) => sameId(user.user_id, body.receiver_id) && isSince(payment, created_at),
    );
    const isSame = ({ gift: sent }: GiftRecord) =>
      sent.number === body.num && fileOf(sent.image) === fileOf(image);
    return proofIn(toReceiver, isSame, ({ user, created_at }) =>
      format(translate('giftShown'), { name: user.nickname, time: clockTime(created_at) }),
    );
  },
});

interface CallGift {
  gift: Pick<GiftItem, 'id' | 'name' | 'image'>;
  receiverId: string;
  flag: Flag;
  /** From when on gifts are counted, in seconds: older ones drop out of the service's list. */
  since: number;
}

/** Adds up the numbers of gifts in the records, as equal gifts of a call share one record. */
async function piecesGiven({ gift: { image }, receiverId, since }: CallGift): Promise<number> {
  const { list } = await rechargeApi.getSendReceiveGiftList(0, 100, 'send');
  return list
    .filter(
      ({ user, gift: sent, created_at }) =>
        created_at >= since && sameId(user.user_id, receiverId) && fileOf(sent.image) === fileOf(image),
    )
    .reduce((sum, { gift: sent }) => sum + sent.number, 0);
}

export const callGift = payable<CallGift, Awaited<ReturnType<typeof videoCallService.sendGift>>>({
  kind: 'callGift',
  subject: ({ gift: { id }, receiverId }) => `${id} for ${receiverId}`,
  name: async ({ receiverId }) => format(translate('giftFor'), { name: await nicknameOf(receiverId) }),
  addsUp: true,
  count: piecesGiven,
  async send({ gift: { id, name, image }, receiverId, flag }) {
    // When the gift's turn comes, the call may have ended, or somebody else may have called.
    if (createStores().videoCallStore.openSession?.userId === receiverId)
      return videoCallService.sendGift(id, name, image, 1, flag);
    ui.toast(translate('outTimeContent'));
    throw new NotPaid('not begun');
  },
  requiredFields: ['account', 'gift_packet_id'],
  priceNow: ({ gift }) => createStores().giftStore.priceToday(gift.id, false),
  find: async (wish, payment) => proofByCount(payment, await piecesGiven(wish), 1, 'giftsShown'),
  paid({ gift: { id: giftId, name, image }, receiverId: userId }, answer, payment) {
    if (!answer) videoCallService.keepLostGift({ giftId, userId, name, image }, payment.id);
  },
});
