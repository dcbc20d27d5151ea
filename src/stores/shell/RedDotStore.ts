/** Not built yet. */
export class RedDotStore {}
