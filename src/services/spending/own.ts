import type { Balance, Id } from '../../api/types';
import { userApi } from '../../api/userApi';
import { persisted } from '../../core/persisted';
import { translate } from '../../i18n/translate';
import type { AvatarFrame } from '../../models/user';
import { payable } from './payable';
import { proofByCount } from './proof';

/** What members buy for their own profile. */

export const frame = payable<{ id: Id; type: AvatarFrame }, Balance>({
  kind: 'frame',
  subject: ({ id }) => String(id),
  name: () => translate('theFrame'),
  send: ({ id }) => userApi.buyAvatarframe({ id }),
  requiredFields: ['remain_diamond'],
  find: async ({ type }) => (Number((await userApi.getOwnInfo()).avatar_frame) === type ? 'yes' : 'no'),
});

const nicknameChances = async () => (await userApi.getChangeNicknameTime()).num;

export const nicknameChance = payable<object, Balance & { num: number }>({
  kind: 'nicknameChance',
  subject: () => 'one',
  name: () => translate('theNicknameChange'),
  count: nicknameChances,
  send: userApi.buyChangeNicknameTime,
  requiredFields: ['remain_diamond', 'num'],
  priceNow: async () => (await userApi.getChangeNicknameTime()).update_nickname_diamond_cost,
  find: async (_, payment) => proofByCount(payment, await nicknameChances(), 1, 'chancesShown'),
});

/** What is known of the payment for a new profile picture, until the service has accepted the picture. */
export enum PictureDue {
  paid = 1,
  perhaps = 2,
  /** Paid, and the picture was sent, but no response came. */
  sent = 3,
  perhapsSent = 4,
}

/** The service keeps no record of this payment: only sending the picture shows whether it was paid. */
export const pictureChange = payable<object, object>({
  kind: 'pictureChange',
  subject: () => 'one',
  name: () => translate('selfAvatar'),
  send: userApi.reduceDiamondBeforeChangeAvatar,
  requiredFields: [],
  find: async () => 'yes',
  isTold: () => true,
  provenByBalance: () => true,
  async paid(_, answer, { balance }) {
    if (balance) await persisted.diamondsBeforePicture().set(balance.diamond);
    await persisted.pictureDue().set(answer ? PictureDue.paid : PictureDue.perhaps);
  },
});
