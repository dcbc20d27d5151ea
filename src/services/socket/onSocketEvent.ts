import { withValidFields } from '../../api/withValidFields';
import { debugRecorder } from '../../core/debugRecorder';
import { logError } from '../../core/errorLog';
import type { Stores } from '../../core/registry';
import { dateTimeText } from '../../utils/time/dateTimeText';
import { chatEvents } from './chatEvents';
import { notificationEvents } from './notificationEvents';
import { type EventIdentity, socketEventHelper } from './socketEventHelper';

export interface SocketEvent {
  /** Where the event has its id, by which copies are recognised. Without it, every copy is handled. */
  once?: EventIdentity;
  /** Whether an event with this payload is neither handled nor acknowledged. */
  ignore?(payload: unknown): boolean;
  /** True if the event is handled, but not acknowledged. */
  silent?: boolean;
  /** The event is acknowledged when this resolves. When it rejects, the service repeats the event. */
  // biome-ignore lint/suspicious/noExplicitAny: each handler knows its event's payload
  handle(payload: any): void | Promise<void>;
}

export type SocketEvents = Record<string, SocketEvent>;

/** Prefixes in the error log, for events whose prefix isn't made from the event's name. */
const logged: Record<string, string | undefined> = {
  'private msg': 'Socket private msg:',
  club_system_message: 'Socket club_system_message:',
};

/** The developer tools list the batch of missed news under this name. */
const recorded: Record<string, string | undefined> = { 'event offline': 'event_offline' };

const events: SocketEvents = { ...chatEvents, ...notificationEvents };

/** Registers the handlers of all events on the current socket. */
export function onSocketEvent({ appStore }: Stores): void {
  const socket = appStore.socket!;
  if (socket.hasListeners('same_device_logout')) return;

  for (const [event, { once, ignore, silent, handle }] of Object.entries(events)) {
    const work = async (payload: unknown) => handle(payload);
    const handleOnce = once ? socketEventHelper(work, once) : work;

    socket.on(event, async (received, acknowledge) => {
      if (debugRecorder.isRecord) {
        const time = dateTimeText(Date.now());
        debugRecorder.insertSocketData({ event: recorded[event] ?? event, data: received, type: '1', time });
      }
      const payload = withValidFields(received);
      try {
        if (ignore?.(payload)) return;
        await handleOnce(payload);
        if (!silent && typeof acknowledge === 'function') acknowledge('s');
      } catch (failure) {
        logError(logged[event] ?? `Socket ${event} error:`, failure);
      }
    });
  }
}
