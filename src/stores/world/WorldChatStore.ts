/** Not built yet. */
export class WorldChatStore {}
