import type { Pages } from '../routes';

export default {
  HomePage: { load: () => import('./HomePage'), id: ({ userID }) => String(userID) },
} satisfies Pages;
