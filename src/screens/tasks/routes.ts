import type { Pages } from '../routes';

export default {
  Taskhall: { load: () => import('./Taskhall') },
  MyTaskScreen: {
    load: () => import('./MyTaskScreen'),
    id: ({ userID }: { userID: string }) => String(userID),
  },
  TaskHistoryScreen: { load: () => import('./TaskHistoryScreen') },
  EditTaskScreen: { load: () => import('./EditTaskScreen') },
} satisfies Pages;
