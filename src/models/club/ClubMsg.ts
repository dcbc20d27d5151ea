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
  /** The id of the other member: the applicant, the club's owner or whoever replied. */
  msguserid: string;
  /** When the entry last changed, in milliseconds. The list begins with the newest entry. */
  update_time: number;
  read_status: number;
  username: string;
  userhead: string;
  uservip: number;
}
