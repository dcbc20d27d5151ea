/** Not built yet. */
export class PrivateChatStore {}
