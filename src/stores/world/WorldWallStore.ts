/** Not built yet. */
export class WorldWallStore {}
