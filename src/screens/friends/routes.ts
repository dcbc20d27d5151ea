import type { Pages } from '../routes';

interface FriendsPages {
  FriendRequestListScreen: undefined;
  ChatSetScreen: { userId: string };
  NotificationListScreen: undefined;
}
declare module '../../core/ui' {
  interface Routes extends FriendsPages {}
}

export default {
  FriendRequestListScreen: { load: () => import('./FriendRequestListScreen') },
  ChatSetScreen: { load: () => import('./ChatSetScreen'), id: ({ userId }) => String(userId) },
  NotificationListScreen: { load: () => import('./NotificationListScreen') },
} satisfies Pages<FriendsPages>;
