/** Not built yet. */
export class ClubGameStore {}
