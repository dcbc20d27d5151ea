import type { Pages } from '../routes';

export default {
  Club: { load: () => import('./tab/ClubTabScreen') },
  ClubSearchScreen: { load: () => import('./search/ClubSearchScreen') },
  ClubDetailScreen: {
    load: () => import('./detail/ClubDetailScreen'),
    id: ({ club, clubID }) => String(club?.id ?? clubID),
  },
  ClubRequestScreen: { load: () => import('./detail/ClubRequestScreen'), id: ({ clubID }) => String(clubID) },
} satisfies Pages;
