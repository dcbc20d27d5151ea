import { type WithdrawUser, withdrawApi } from '../../../api/withdrawApi';
import { pageInFront, ui } from '../../../core/ui';
import { underLoading } from '../../../services/overlay/underLoading';
import { tellRefusal } from '../../../services/refusal/tellRefusal';

/**
 * Opens the withdrawal form or, for members without a payout account, the form that adds one. If it is
 * unknown whether there is an account, the service is asked, because a new account would replace the existing
 * one.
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
