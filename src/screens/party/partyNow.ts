import { partyApi } from '../../api/partyApi';
import type { PartyDetail } from '../../models/party';
import { withTimeout } from '../../utils/withTimeout';

/** Milliseconds: on a bad line, what is shown has to do. */
const patience = 2000;

/** Its leaders may have changed a party since it was shown. */
export const partyNow = async (shown: PartyDetail): Promise<PartyDetail> =>
  (await withTimeout(patience, partyApi.getPartyDetail(shown.id)).catch(() => undefined)) ?? shown;
