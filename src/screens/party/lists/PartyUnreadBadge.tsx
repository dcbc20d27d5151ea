import { observer } from 'mobx-react-lite';
import { CountBadge } from '../../../components/Badge';
import { getParty } from '../../../services/chat/getParty';

/** The applications to one party that the member has not looked at. */
export const PartyUnreadBadge = observer(({ partyId, most }: { partyId: string; most?: number }) => (
  <CountBadge gold count={getParty(partyId)?.unReadApplyNum ?? 0} most={most} />
));
