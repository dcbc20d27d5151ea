import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, beforeEach, expect } from 'vitest';
import { buildSettings } from '../../core/buildSettings';
import { eventConfig } from '../../core/eventConfig';
import { session } from '../../core/session';
import type { ApiFailure } from '../ApiFailure';

export interface Reply {
  status?: number;
  type?: string;
  body?: string;
}

export interface Request {
  /** Method and address, such as "GET /clubs?pos=0". */
  line: string;
  headers: Record<string, string | string[] | undefined>;
  body: string;
}

/** Starts a server that sends the test's replies and records its requests. A member is signed in. */
export function testBackend() {
  const backend = {
    /** Returns the response to send, "cut" to close the connection, or "silent" to send nothing. */
    reply: (): Reply | 'cut' | 'silent' => ({}),
    received: [] as Request[],
  };

  const server = createServer(async (request, response) => {
    let body = '';
    for await (const chunk of request.setEncoding('latin1')) body += chunk;
    backend.received.push({ line: `${request.method} ${request.url}`, headers: request.headers, body });
    const reply = backend.reply();
    if (reply === 'cut') request.socket.destroy();
    else if (reply !== 'silent') {
      const { status = 200, type = 'application/json', body = '{}' } = reply;
      response.writeHead(status, { 'Content-Type': type, 'X-Server-Time': '1700000000000' }).end(body);
    }
  });

  beforeAll(async () => {
    await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
    buildSettings.api = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
    buildSettings.storage = `${buildSettings.api}/storage`;
  });
  afterAll(() => server.close());

  beforeEach(() => {
    session.appStore = { runtimeEnv: 3, isConnect: true, mobileInfo: {}, syncServeTime() {} };
    Object.assign(session, { selfStore: { token: 'mine', userInfo: { id: '1234' } } });
    eventConfig.clearApiEvent();
    backend.received = [];
    backend.reply = () => ({});
  });

  return backend;
}

export const failureOf = (call: Promise<unknown>): Promise<ApiFailure> =>
  call.then(
    () => expect.unreachable('the call should have failed'),
    (failure) => failure,
  );
