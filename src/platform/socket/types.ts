/**
 * Handles an event of the socket. Its arguments are whatever the service has sent: each handler declares the
 * types that it expects, and checks them.
 */
// biome-ignore lint/suspicious/noExplicitAny: a handler narrows its own arguments
export type SocketHandler = (...args: any[]) => void;

/**
 * The real-time connection. Besides the service's own events it reports "connect", "connect_error", "error",
 * "disconnect", "reconnect_attempt", "reconnect" and "ping". Errors are texts that hold what the service
 * said.
 */
export interface Socket {
  readonly id: string | undefined;
  readonly connected: boolean;
  on(event: string, handler: SocketHandler): void;
  hasListeners(event: string): boolean;
  offAll(): void;
  /**
   * `acknowledged` gets the service's response to the event. Without `acknowledged`, the service is asked for
   * none.
   */
  emit(event: string, payload: unknown, acknowledged?: (response: unknown) => void): void;
  open(): void;
  close(): void;
}

export interface Sockets {
  /**
   * Creates a socket that isn't connected yet: bind the handlers first, then call `open`. The socket
   * reconnects by itself.
   */
  create(url: string, query: Record<string, string>, limit: number): Socket;
}
