import { io } from 'socket.io-client';
import { monotonicNow } from '../../core/monotonicNow';
import type { Socket, SocketHandler, Sockets } from './types';

/** Turns an error of the socket library into one text, in which callers look for what the service said. */
const asText = (failure: unknown): string => {
  const { message, description } = (failure ?? {}) as { message?: string; description?: unknown };
  return [message ?? failure, typeof description === 'string' ? description : undefined]
    .filter(Boolean)
    .join(' ');
};

/** The events that belong to the connection's manager, not to the socket itself. */
const ofManager = ['reconnect_attempt', 'reconnect', 'ping'] as const;

/**
 * Milliseconds. The pause before a new connection doubles each time the service ends the connection. It never
 * exceeds `longestPause`, so that a member's message still goes out before it times out. After a connection
 * of more than `calm`, the pause is short again.
 */
const [firstPause, longestPause, calm] = [1000, 15_000, 600_000];
/** Up to this many milliseconds are added to each pause, so that not all phones reconnect at once. */
const scatter = 4000;

/**
 * Creates sockets whose handlers are wrapped by `guard`. In tests, it drops the events of a client that has
 * been killed.
 */
export function socketsWith(guard: (handler: SocketHandler) => SocketHandler): Sockets {
  return {
    create(url, query, limit): Socket {
      const socket = io(url, {
        autoConnect: false,
        transports: ['websocket'],
        timeout: limit,
        forceNew: true,
        query,
      });
      const bound = new Set<string>();
      let isWanted = false;
      let pause = firstPause;
      let lastEnd = Number.NEGATIVE_INFINITY;
      /**
       * Reconnects after the service has ended or refused the connection, which it also does when it is about
       * to restart. The library itself doesn't reconnect then.
       */
      const reconnectLater = () => {
        if (socket.active) return;
        const now = monotonicNow();
        pause = now - lastEnd > calm ? firstPause : Math.min(2 * pause, longestPause);
        lastEnd = now;
        setTimeout(() => isWanted && socket.connect(), pause + Math.random() * scatter);
      };
      socket.on('disconnect', reconnectLater);
      socket.on('connect_error', reconnectLater);
      return {
        get id() {
          return socket.id;
        },
        get connected() {
          return socket.connected;
        },
        on(event, handler) {
          bound.add(event);
          const safe = guard(handler);
          if ((ofManager as readonly string[]).includes(event)) socket.io.on(event as 'ping', safe);
          else if (event === 'connect_error' || event === 'error')
            socket.on(event, (failure: unknown) => safe(asText(failure)));
          else socket.on(event, safe);
        },
        hasListeners: (event) => bound.has(event),
        offAll() {
          bound.clear();
          socket.off();
          for (const event of ofManager) socket.io.off(event);
        },
        emit(event, payload, acknowledged) {
          if (acknowledged) socket.emit(event, payload, guard(acknowledged));
          else socket.emit(event, payload);
        },
        open() {
          isWanted = true;
          socket.connect();
        },
        close() {
          isWanted = false;
          socket.disconnect();
        },
      };
    },
  };
}
