/** Not built yet. */
export class RankListStore {}
