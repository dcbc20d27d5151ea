import type { Pages } from '../routes';

export default {
  ChatMain: { load: () => import('./ChatMain'), id: ({ userId }: { userId: string }) => userId },
} satisfies Pages;
