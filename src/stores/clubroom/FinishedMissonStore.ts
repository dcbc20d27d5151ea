/** Not built yet. */
export class FinishedMissonStore {}
