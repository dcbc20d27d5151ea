import type { SocketEventType } from '../../core/enums';
import type { Payload } from '../../models/payload';

/** Where a payload has its event id, by which repeated events are recognised. */
export interface EventIdentity {
  type: SocketEventType;
  /** The path of the event id in the payload, such as "data.event_id". */
  id: string;
  /** The path of a field. Payloads without it are handled each time they arrive, whatever their event id. */
  command?: string;
}

interface SocketEvent {
  /** Where the event has its id, by which copies are recognised. Without it, every copy is handled. */
  once?: EventIdentity;
  /** Whether an event with this payload is neither handled nor acknowledged. */
  ignore?(payload: Payload): boolean;
  /** True if the event is handled, but not acknowledged. */
  silent?: boolean;
  /**
   * Gets the payload, or the list of them if the event is a batch. The event is acknowledged when this
   * resolves. When it rejects, the service repeats the event.
   */
  // biome-ignore lint/suspicious/noExplicitAny: each handler knows its event's payload
  handle(payload: any): void | Promise<void>;
}

export type SocketEvents = Record<string, SocketEvent>;
