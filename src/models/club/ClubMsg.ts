/** One entry of the club message centre: an application or an invitation with its thread. */
export interface ClubMsg {
  id: string;
  /** The signed-in member in whose message centre this entry is. */
  userid: string;
  type: number;
  status: number;
  content: string;
  /** The id of the club; -1 when the service named none. */
  clubid: string;
  /** The id of the other member: the applicant, the club's owner or whoever replied. */
  msguserid: string;
  /** When the application or invitation last changed, in milliseconds. The newest one comes first. */
  update_time: number;
  read_status: number;
  username: string;
  userhead: string;
  uservip: number;
}
