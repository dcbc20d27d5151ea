/** Not built yet. */
export class LifestyleCollectionStore {}
