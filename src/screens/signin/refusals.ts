import type { Refusals } from '../../services/refusal/tellRefusal';

/** Why a code doesn't open the door. */
export const codeRefusals: Refusals = {
  'Verify Failure': 'smsLoginCodeError',
  'Verify Overtime': 'codeOverTime',
  'Verify Not Num': 'smsLoginUnValid',
};
