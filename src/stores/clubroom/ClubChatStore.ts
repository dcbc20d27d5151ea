/** Not built yet. */
export class ClubChatStore {}
