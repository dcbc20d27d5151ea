/** One reply in the thread of a club message-centre entry. */
export interface SpaceChat {
  id: string;
  /** Whose thread this is. */
  owner: string;
  sender: string;
  clubMsgId: string;
  content: string;
  /** Milliseconds. */
  createTime: number;
}
