import { ApiFailure } from '../../api/ApiFailure';
import { isSure } from '../../services/overlay/dialogOf';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { contactUs } from './members';

/** Why a code doesn't open the door. */
export const codeRefusals: Refusals = {
  'Verify Failure': 'smsLoginCodeError',
  'Verify Overtime': 'codeOverTime',
  'Verify Not Num': 'smsLoginUnValid',
};

/** The reason stands as the service gave it. */
export async function tellBan(reason = ''): Promise<void> {
  if (
    await isSure('accountFreezingReminder', { text: reason }, 'contactUs', 'onlyConfirm', { ofPage: false })
  )
    contactUs();
}

/** Tells why the door stays closed. */
export function tellSignInFailure(failure: unknown, way: 'login' | 'smsLogin'): void {
  if (!(failure instanceof ApiFailure)) return; // the connection, which the app tells of
  // A code is good once: the try whose answer got lost may have used it.
  const mayBeUsed = way === 'smsLogin' && failure.followsLostAnswer;
  const rows: Refusals = {
    ...codeRefusals,
    ...(mayBeUsed && { [failure.message]: 'codeMayBeUsed' }),
    'Wrong Mobile': 'notCorvidaUser',
    'Not Password': 'youNotSetPassword',
    'User Banned': ({ body }) => tellBan(String(body.banned_reason ?? '')),
  };
  const otherwise = failure.status === 403 ? 'wrongPassword' : 'yourNetworkIsNotStable';
  const saidElsewhere = () => {}; // by SMS, the boxes and a dialog say enough
  tellRefusal(failure, rows, way === 'login' ? otherwise : saidElsewhere);
}
