/** Not built yet. */
export class AnimalGameDailyStore {}
