import { ApiFailure } from '../../api/ApiFailure';
import { userApi } from '../../api/userApi';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { tellRefusal } from '../../services/refusal/tellRefusal';

/**
 * Sets a new password. Resolves to whether the member should try to sign in with it. This is also true after
 * a lost response: only an attempt shows whether the password was saved.
 */
export async function setNewPassword(request: Parameters<typeof userApi.resetPassword>[0]): Promise<boolean> {
  try {
    await userApi.resetPassword(request);
    ui.toast(translate('resetPasswordSuccessfully'), 'success');
    return true;
  } catch (failure) {
    const mayCount = failure instanceof ApiFailure && (failure.unanswered || failure.followsLostResponse);
    if (mayCount) ui.toast(translate('newPasswordMayCount'));
    else tellRefusal(failure, { 'Verify Overtime': 'codeOverTime' });
    return mayCount;
  }
}
