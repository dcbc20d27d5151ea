import { observer } from 'mobx-react-lite';
import { getParty } from '../../../utils/getParty';
import { CountBadge } from './CountBadge';

/** The applications to one party that the member has not looked at. */
export const PartyUnreadBadge = observer(({ partyId, most }: { partyId: string; most?: number }) => (
  <CountBadge count={getParty(partyId)?.unReadApplyNum ?? 0} most={most} />
));
