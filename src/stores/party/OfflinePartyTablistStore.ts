/** Not built yet. */
export class OfflinePartyTablistStore {}
