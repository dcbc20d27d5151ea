import { observer } from 'mobx-react-lite';
import { createStores } from '../../../core/registry';
import { CountBadge } from './CountBadge';

/** The applications to one party that the member has not looked at. */
export const PartyUnreadBadge = observer(({ partyId, most }: { partyId: string; most?: number }) => (
  <CountBadge count={createStores().partyChatStore.getParty(partyId)?.unReadApplyNum ?? 0} most={most} />
));
