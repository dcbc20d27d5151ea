import type { SocketEventType } from '../core/enums';

/** Stored for each event of the service that the app has handled, and for each deleted message. */
export interface SocketEvent {
  /** The id of the event or the key of the deleted message, then "@" and the member's id. */
  id: string;
  type: SocketEventType;
  /** Milliseconds. */
  createTime: number;
}
