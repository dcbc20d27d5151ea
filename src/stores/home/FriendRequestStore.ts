/** Not built yet. */
export class FriendRequestStore {}
