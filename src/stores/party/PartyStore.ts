/** Not built yet. */
export class PartyStore {}
