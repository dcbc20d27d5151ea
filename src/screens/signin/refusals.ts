import { ApiFailure } from '../../api/ApiFailure';
import { confirm } from '../../services/overlay/dialogOf';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { contactUs } from './loadMembersOrTell';

/** What the member is told when an SMS code is refused. */
export const codeRefusals: Refusals = {
  'Verify Failure': 'smsLoginCodeError',
  'Verify Overtime': 'codeOverTime',
  'Verify Not Num': 'smsLoginUnValid',
};

/** Tells that the account is banned, with the service's own reason, and offers customer service. */
export async function tellBan(reason = ''): Promise<void> {
  if (
    await confirm('accountFreezingReminder', { text: reason }, 'contactUs', 'onlyConfirm', { ofPage: false })
  )
    contactUs();
}

export function tellSignInFailure(failure: unknown, way: 'login' | 'smsLogin'): void {
  if (!(failure instanceof ApiFailure)) return; // no connection, which the app has already reported
  // A code can be used once. If the response to an earlier attempt got lost, that attempt may have used it.
  const mayBeUsed = way === 'smsLogin' && failure.followsLostResponse;
  const rows: Refusals = {
    ...codeRefusals,
    ...(mayBeUsed && { [failure.message]: 'codeMayBeUsed' }),
    'Wrong Mobile': 'notCorvidaUser',
    'Not Password': 'youNotSetPassword',
    'User Banned': ({ body }) => tellBan(String(body.banned_reason ?? '')),
  };
  const otherwise = failure.status === 403 ? 'wrongPassword' : 'yourNetworkIsNotStable';
  const noMessage = () => {}; // a wrong SMS code is erased, which says enough
  tellRefusal(failure, rows, way === 'login' ? otherwise : noMessage);
}
