/** Not built yet. */
export class LifestyleDetailStore {}
