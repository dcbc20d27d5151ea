/** The clubs that a member can find. Their loading is not built yet. */
export class ClubListStore {
  /** Device key of when the member last saw the newest clubs, in the service's seconds. */
  readonly unReadNewClubTimeKey = 'unReadNewClubTime';
}
