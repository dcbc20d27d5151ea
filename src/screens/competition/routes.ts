import type { Pages } from '../routes';

export default {
  WorldActivityScreen: { load: () => import('./WorldActivityScreen') },
  WorldActivityAllScreen: { load: () => import('./WorldActivityAllScreen') },
  ActivityDetailScreen: {
    load: () => import('./ActivityDetailScreen'),
    id: ({ submit_id }: { submit_id: string | number }) => String(submit_id),
  },
} satisfies Pages;
