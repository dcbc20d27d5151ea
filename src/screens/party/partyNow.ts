import { partyApi } from '../../api/partyApi';
import { withTimeout } from '../../core/withTimeout';
import type { PartyDetail } from '../../models/party';

/**
 * The longest wait for the current state of a party, in milliseconds. After that, the party is used as it was
 * shown.
 */
const timeLimit = 2000;

/** Loads the current state of a party, which its leaders may have changed since it was shown. */
export const partyNow = async (shown: PartyDetail): Promise<PartyDetail> =>
  (await withTimeout(timeLimit, partyApi.getPartyDetail(shown.id)).catch(() => undefined)) ?? shown;
