import { type WithdrawUser, withdrawApi } from '../../../api/withdrawApi';
import { pageInFront, ui } from '../../../core/ui';
import { underLoading } from '../../../services/overlay/underLoading';
import { tellRefusal } from '../../../services/refusal/tellRefusal';

/**
 * Leads to the form where money is taken out. Somebody without an account names one first; but only the service knows
 * who has none, and would take the new one in the place of the old.
 */
export async function openWithdrawal({ true_name }: Partial<WithdrawUser>): Promise<void> {
  const isHere = pageInFront();
  try {
    const name = true_name ?? (await underLoading(withdrawApi.getWithdrawUserBaseInfo)).true_name;
    if (!isHere()) return;
    if (name) ui.open('GetAlipayScreen');
    else ui.open('BindAlipayScreen', { type: 'bind' });
  } catch (failure) {
    tellRefusal(failure);
  }
}
