import type { Pages } from '../routes';

export default {
  Messages: { load: () => import('./MessagesScreen') },
} satisfies Pages<{ Messages: undefined }>;
