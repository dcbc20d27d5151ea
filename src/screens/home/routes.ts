import type { Pages } from '../routes';

export default {
  Home: { load: () => import('./HomeScreen') },
} satisfies Pages;
