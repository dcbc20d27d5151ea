/** Not built yet. */
export class WorldWallNotificationStore {}
