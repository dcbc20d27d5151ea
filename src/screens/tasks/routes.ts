import type { Id } from '../../api/types';
import type { FileType, Flag } from '../../core/enums';
import type { Pages } from '../routes';

interface TasksPages {
  Taskhall: undefined;
  MyTaskScreen: { userID: string; isSelf?: boolean };
  TaskHistoryScreen: undefined;
  EditTaskScreen: {
    oldTaskDesc: string;
    taskId: Id;
    content_type: FileType.Image | FileType.Video;
    reward: number;
    shot: Flag;
  };
}
declare module '../../core/ui' {
  interface Routes extends TasksPages {}
}

export default {
  Taskhall: { load: () => import('./Taskhall'), dark: true },
  MyTaskScreen: {
    load: () => import('./MyTaskScreen'),
    dark: true,
    id: ({ userID }) => String(userID),
  },
  TaskHistoryScreen: { load: () => import('./TaskHistoryScreen'), dark: true },
  EditTaskScreen: { load: () => import('./EditTaskScreen'), id: ({ taskId }) => String(taskId) },
} satisfies Pages<TasksPages>;
