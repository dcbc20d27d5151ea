/** The parties open for sign-up and the member's own. Their loading is not built yet. */
export class OfflinePartyTablistStore {
  /** Device key of when the member last saw the parties open for sign-up, in the service's seconds. */
  readonly unReadNewPartyTimeKey = 'unReadNewPartyTime';
}
