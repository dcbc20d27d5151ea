/** Not built yet. */
export class WorldWallPositionStore {}
