/** Not built yet. */
export class OfflinePartyInviteStore {}
