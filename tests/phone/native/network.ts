import WebSocket from 'ws';
import { nativeModule, SharedObject } from './modules';

/** The service's address in the bundles. Each phone redirects it to the service of its own test. */
export const bundledServiceUrl = 'http://localhost:18082';
const thatService = /^(http|ws):\/\/localhost:18082(?=$|[/?])/;

/** Where a development build looks for the developer's tools. Nothing listens there. */
export const devServerAddress = '127.0.0.1:9';

export class Network {
  connected = true;
  /** Changes the text of every JSON response. */
  spoil?: (text: string) => string;

  /** How many requests have no response yet. */
  awaited = 0;

  constructor(private readonly service: string) {}

  reach(url: string): string {
    const address = url.replace(thatService, (_, scheme) => this.service.replace(/^http/, scheme));
    return address.replace('//localhost:', '//127.0.0.1:'); // spares looking the name up, for each request
  }
  async fetch(url: string, init?: RequestInit): Promise<Response> {
    if (!this.connected) throw new TypeError('The Internet connection appears to be offline');
    this.awaited += 1;
    const response = await fetch(this.reach(url), init).finally(() => {
      this.awaited -= 1;
    });
    if (!this.spoil || !response.headers.get('content-type')?.includes('json')) return response;
    return new Response(this.spoil(await response.text()), response);
  }
}

/** The native module of Expo's `fetch`. */
export const requests = (network: Network) =>
  nativeModule({
    NativeResponse: class extends SharedObject {
      response!: Response;
      get _rawHeaders() {
        return [...this.response.headers];
      }
      get status() {
        return this.response.status;
      }
      get statusText() {
        return this.response.statusText;
      }
      get url() {
        return this.response.url;
      }
      get redirected() {
        return this.response.redirected;
      }
      get bodyUsed() {
        return this.response.bodyUsed;
      }
      text = () => this.response.text();
      arrayBuffer = () => this.response.arrayBuffer();
      startStreaming = async () => new Uint8Array(await this.response.arrayBuffer());
      cancelStreaming() {}
    },
    NativeRequest: class extends SharedObject {
      private readonly stop = new AbortController();
      constructor(private readonly result: { response: Response }) {
        super();
      }
      cancel() {
        this.stop.abort();
      }
      async start(url: string, { method, headers, redirect }: RequestInit, body: Uint8Array | null) {
        const { signal } = this.stop;
        const sent = body ? Buffer.from(body) : undefined;
        this.result.response = await network.fetch(url, { method, headers, redirect, signal, body: sent });
        return this.result;
      }
    },
  });

/** The native module of React Native's `WebSocket`. */
export function webSockets(network: Network, tell: (event: string, payload: object) => void) {
  const open = new Map<number, WebSocket>();
  return {
    connect(
      url: string,
      protocols: string[] | null,
      { headers }: { headers: Record<string, string> },
      id: number,
    ) {
      if (url.startsWith(`ws://${devServerAddress}/`)) return;
      const socket = new WebSocket(network.reach(url), protocols ?? [], { headers });
      open.set(id, socket);
      socket.on('open', () => tell('websocketOpen', { id, protocol: socket.protocol }));
      socket.on('message', (data: Buffer, isBinary) =>
        tell('websocketMessage', {
          id,
          type: isBinary ? 'binary' : 'text',
          data: data.toString(isBinary ? 'base64' : 'utf8'),
        }),
      );
      socket.on('error', ({ message }) => {
        open.delete(id);
        tell('websocketFailed', { id, message });
      });
      socket.on('close', (code, reason) => {
        if (open.delete(id)) tell('websocketClosed', { id, code, reason: String(reason) });
      });
    },
    send: (text: string, id: number) => open.get(id)?.send(text),
    sendBinary: (base64: string, id: number) => open.get(id)?.send(Buffer.from(base64, 'base64')),
    ping: (id: number) => open.get(id)?.ping(),
    close: (code: number, reason: string, id: number) => open.get(id)?.close(code, reason),
    closeAll() {
      for (const socket of open.values()) socket.terminate();
      open.clear();
    },
    addListener() {},
    removeListeners() {},
  };
}
