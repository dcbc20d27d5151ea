/** Not built yet. */
export class ClubNotificationStore {}
