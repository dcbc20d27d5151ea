/** Not built yet. */
export class ClubListStore {}
