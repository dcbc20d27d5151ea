/** Not built yet. */
export class PrivateChatHistoryStore {}
