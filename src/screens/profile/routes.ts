import type { Pages } from '../routes';

export default {
  HomePage: { load: () => import('./HomePage'), id: ({ userID }) => String(userID) },
  Profile: { load: () => import('./ProfileScreen') },
  AlbumScreen: { load: () => import('./AlbumScreen') },
} satisfies Pages;
