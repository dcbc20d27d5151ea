/** Not built yet. */
export class BubbleStore {}
