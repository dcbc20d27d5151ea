/** Not built yet. */
export class SentGiftsRequestStore {}
