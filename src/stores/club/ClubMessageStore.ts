/** Not built yet. */
export class ClubMessageStore {}
