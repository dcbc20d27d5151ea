/** Not built yet. */
export class WorldActivityAllStore {}
