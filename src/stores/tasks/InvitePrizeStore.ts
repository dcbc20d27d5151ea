/** Not built yet. */
export class InvitePrizeStore {}
