/** Not built yet. */
export class WorldActivityStore {}
