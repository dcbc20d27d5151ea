import { ApiFailure } from '../../api/ApiFailure';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';

/** Tells why the service refused, by its phrase. What has no row was told already, or needs no words. */
export function tellRefusal(failure: unknown, rows: Record<string, TextKey>, otherwise?: TextKey): void {
  if (!(failure instanceof ApiFailure) || failure.status !== 403) return;
  const key = rows[failure.message] ?? otherwise;
  if (key) ui.toast(translate(key));
}

/** Why a code doesn't open the door. */
export const codeRefusals: Record<string, TextKey> = {
  'Verify Failure': 'smsLoginCodeError',
  'Verify Overtime': 'codeOverTime',
  'Verify Not Num': 'smsLoginUnValid',
};
