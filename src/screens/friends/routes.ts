import type { Pages } from '../routes';

export default {
  FriendRequestListScreen: { load: () => import('./FriendRequestListScreen') },
  ChatSetScreen: { load: () => import('./ChatSetScreen'), id: ({ userId }) => String(userId) },
  NotificationListScreen: { load: () => import('./NotificationListScreen') },
} satisfies Pages;
