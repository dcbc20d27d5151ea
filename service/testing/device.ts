import { io, type Socket } from 'socket.io-client';
import type { Service } from '../service';

/** A member's phone, as far as the service can see it. */
export class Device {
  private constructor(
    /** Tests that restart the service set the new one here, because it has another address. */
    public service: Service,
    readonly id: string,
    readonly token: string,
  ) {}

  static async signIn(service: Service, id: string): Promise<Device> {
    const { mobile, area_code, password } = service.control.members().find((member) => member.id === id)!;
    const { body } = await request(service, 'POST', '/users/login', { mobile, area_code, password });
    return new Device(service, id, String(body.token));
  }

  /** A device that is signed in already, with this token. */
  static with = (service: Service, token: string): Device => new Device(service, '', token);

  call(method: string, path: string, body?: object) {
    return request(this.service, method, path, body, this.token);
  }

  /** Connects with event handlers. An event is acknowledged unless its handler returns false. */
  connect(events: Record<string, (data: never) => unknown> = {}): Promise<Socket> {
    const socket = io(this.service.url, {
      transports: ['websocket'],
      forceNew: true,
      reconnectionDelay: 20,
      query: { token: this.token, v: '2.0' },
    });
    for (const [event, handle] of Object.entries(events))
      socket.on(event, (data, acknowledge?: (text: string) => void) => {
        if (handle(data as never) !== false) acknowledge?.('s');
      });
    return new Promise((resolve, reject) => {
      let connected = false;
      socket.on('connect', () => {
        connected = true;
        resolve(socket);
      });
      socket.on('connect_error', (failure) => {
        // A socket that was connected before connects again by itself.
        if (!connected) socket.close();
        reject(failure);
      });
    });
  }
}

export async function request(
  { url }: { url: string },
  method: string,
  path: string,
  body?: object,
  token = '',
) {
  const response = await fetch(`${url}/api${path}`, {
    method,
    headers: { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' },
    body: method === 'GET' ? undefined : JSON.stringify(body ?? {}),
  });
  return {
    status: response.status,
    headers: response.headers,
    body: (await response.json()) as Record<string, unknown>,
  };
}

export const privateText = (to: string, id: string, text: string, from = '0') => ({
  from,
  to,
  msg: JSON.stringify({ id, type: 1, content: { text, realText: text } }),
});
