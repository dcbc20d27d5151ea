import { withdrawApi } from '../../../api/withdrawApi';
import { Flag } from '../../../core/enums';
import { persisted } from '../../../core/persisted';
import { createStores } from '../../../core/registry';
import { pageInFront, ui } from '../../../core/ui';
import { dayOf } from '../../../utils/time/days';
import { TimeUtils } from '../../../utils/time/TimeUtils';

/** Tells the member, at most once a day, how much an invitation would raise the payout rate. */
export async function offerInvitation(): Promise<void> {
  const isHere = pageInFront();
  const today = dayOf(TimeUtils.now()) + createStores().selfStore.userInfo?.id;
  const last = await persisted.invitationOffered.get();
  await persisted.invitationOffered.trySet(today);
  if (last === today) return;
  const offer = await withdrawApi.getInviteBoyAddition().catch(() => undefined);
  if (offer?.status !== Flag.yes || !isHere()) return;
  const { title, description: content, button: btnString } = offer;
  const { type } = await ui.ask({ type: 1, title, content, btnString, ofPage: true });
  if (type === 'confirm') ui.open('WithdrawRatioScreen');
}
