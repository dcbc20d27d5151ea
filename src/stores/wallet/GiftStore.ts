/** Not built yet. */
export class GiftStore {}
