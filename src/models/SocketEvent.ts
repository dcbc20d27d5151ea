import type { SocketEventType } from '../core/enums';

/** The mark that an event of the service has been dealt with. */
export interface SocketEvent {
  /** The event's id, "@", the member's id. */
  id: string;
  type: SocketEventType;
  /** Milliseconds. */
  createTime: number;
}
