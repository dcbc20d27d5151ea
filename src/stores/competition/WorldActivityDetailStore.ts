/** Not built yet. */
export class WorldActivityDetailStore {}
