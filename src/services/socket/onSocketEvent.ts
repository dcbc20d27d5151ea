import { withValidFields } from '../../api/withValidFields';
import { debugRecorder } from '../../core/debugRecorder';
import { logError } from '../../core/errorLog';
import type { Stores } from '../../core/registry';
import type { Payload } from '../../models/payload';
import { dateTimeText } from '../../utils/time/dateTimeText';
import { chatEvents } from './chatEvents';
import { notificationEvents } from './notificationEvents';
import { parsed } from './parsed';
import type { SocketEvents } from './SocketEvent';
import { socketEventHelper } from './socketEventHelper';

/** Prefixes in the error log, for events whose prefix isn't made from the event's name. */
const logged: Record<string, string | undefined> = {
  'private msg': 'Socket private msg:',
  club_system_message: 'Socket club_system_message:',
  'event offline': 'Socket offline event error:',
};

/** The developer tools list the batch of missed news under this name. */
const recorded: Record<string, string | undefined> = { 'event offline': 'event_offline' };

const events: SocketEvents = { ...chatEvents, ...notificationEvents };

/** Reads a payload, or a batch of them. Unreadable items of a batch are skipped: the others count. */
function read(event: string, received: unknown): Payload {
  const payload = withValidFields(received);
  if (!Array.isArray(payload)) return parsed(payload);
  return payload.flatMap((item) => {
    try {
      return [parsed(item)];
    } catch (failure) {
      logError(logged[event] ?? `Socket ${event} item error:`, failure);
      return [];
    }
  });
}

/** Registers the handlers of all events on the current socket. */
export function onSocketEvent({ appStore }: Stores): void {
  const socket = appStore.socket!;
  if (socket.hasListeners('same_device_logout')) return;

  for (const [event, { once, ignore, silent, handle }] of Object.entries(events)) {
    const work = async (payload: Payload) => handle(payload);
    const handleOnce = once ? socketEventHelper(work, once) : work;

    socket.on(event, async (received, acknowledge) => {
      if (debugRecorder.isRecord) {
        const time = dateTimeText(Date.now());
        debugRecorder.insertSocketData({ event: recorded[event] ?? event, data: received, type: '1', time });
      }
      try {
        const payload = read(event, received);
        if (ignore?.(payload)) return;
        await handleOnce(payload);
        if (!silent && typeof acknowledge === 'function') acknowledge('s');
      } catch (failure) {
        logError(logged[event] ?? `Socket ${event} error:`, failure);
      }
    });
  }
}
