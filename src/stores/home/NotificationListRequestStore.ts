/** Not built yet. */
export class NotificationListRequestStore {}
