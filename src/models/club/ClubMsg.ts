/** One entry of the club message centre: an application or an invitation with its thread. */
export interface ClubMsg {
  id: string;
  /** The signed-in member to whom the entry belongs. */
  userid: string;
  type: number;
  status: number;
  content: string;
  /** -1 when the service named no club. */
  clubid: string;
  /** The other member: applicant, club owner or replier. */
  msguserid: string;
  /** Milliseconds; the newest stands first. */
  update_time: number;
  read_status: number;
  username: string;
  userhead: string;
  uservip: number;
}
