/** Not built yet. */
export class InviteRecordRequestStore {}
