import { observer } from 'mobx-react-lite';
import { CountBadge } from '../../../components/Badge';
import { getParty } from '../../../services/chat/getParty';

/** The number of unread applications to a party. */
export const PartyUnreadBadge = observer(({ partyId, most }: { partyId: string; most?: number }) => (
  <CountBadge gold count={getParty(partyId)?.unReadApplyNum ?? 0} most={most} />
));
