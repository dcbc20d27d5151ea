/** Not built yet. */
export class PartyChatStore {}
