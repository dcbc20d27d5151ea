/** Not built yet. */
export class SelfEmoIconStore {}
