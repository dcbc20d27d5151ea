/** One reply in the thread of a club message-centre entry. */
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
