/** Not built yet. */
export class AnimalGameHistoryStore {}
