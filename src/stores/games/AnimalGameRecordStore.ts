/** Not built yet. */
export class AnimalGameRecordStore {}
