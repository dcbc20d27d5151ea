import type { Pages } from '../routes';

export default {
  Club: { load: () => import('./tab/ClubTabScreen') },
} satisfies Pages;
