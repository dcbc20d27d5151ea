/** Not built yet. */
export class ClubInfoStore {}
