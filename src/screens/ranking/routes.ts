import type { Pages } from '../routes';

export default {
  RankTab: { load: () => import('./RankTab') },
} satisfies Pages;
