/** Not built yet. */
export class LifestyleListStore {}
