import type { Pages } from '../routes';

const byParty = ({ partyId }: { partyId: string | number }) => String(partyId);

export default {
  PartyTabScreen: { load: () => import('./lists/PartyTabScreen') },
  PartyDetailScreen: { load: () => import('./detail/PartyDetailScreen'), id: byParty },
  PartyUserDetailScreen: {
    load: () => import('./detail/PartyUserDetailScreen'),
    id: ({ userInfo }: { userInfo: { id: string | number } }) => String(userInfo.id),
  },
} satisfies Pages;
