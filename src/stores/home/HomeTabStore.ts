/** Not built yet. */
export class HomeTabStore {}
