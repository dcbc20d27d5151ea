import dayjs from 'dayjs';
import { withdrawApi } from '../../../api/withdrawApi';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { keyValue } from '../../../platform/keyValue';

const key = 'inviteBoyAlert';

/** Once a day the service may say what an invitation would add to the rate. */
export async function offerInvitation(): Promise<void> {
  const today = dayjs().format('YYYY-MM-DD') + createStores().selfStore.userInfo?.id;
  const last = await keyValue.get(key);
  await keyValue.set(key, today);
  if (last === today) return;
  const offer = await withdrawApi.getInviteBoyAddition().catch(() => undefined);
  if (String(offer?.status) !== '1') return;
  const { title, description: content, button: btnString } = offer!;
  const { type } = await ui.ask({ type: 1, title, content, btnString });
  if (type === 'confirm') ui.open('WithdrawRatioScreen');
}
