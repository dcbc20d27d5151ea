/** Not built yet. */
export class CreateClubStore {}
