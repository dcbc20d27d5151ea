import type { Pages } from '../routes';

export default {
  Discover: { load: () => import('./DiscoverScreen') },
} satisfies Pages<{ Discover: undefined }>;
