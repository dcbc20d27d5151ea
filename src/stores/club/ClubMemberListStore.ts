/** Not built yet. */
export class ClubMemberListStore {}
