/** One reply to an application or an invitation in the message centre of clubs. */
export interface SpaceChat {
  id: string;
  /** The signed-in member to whom the thread belongs. */
  owner: string;
  sender: string;
  clubMsgId: string;
  content: string;
  /** Milliseconds. */
  createTime: number;
}
