import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { http } from './index';
import { noResponse, tooLate } from './types';

let server: Server;
let address: string;
const limit = 1000;

beforeAll(async () => {
  server = createServer((request, response) => {
    if (request.url === '/cut') request.socket.destroy();
    if (request.url === '/half') response.write('half', () => request.socket.destroy());
    if (request.url === '/begun') response.write('half');
    if (request.url === '/long') {
      response.writeHead(404, { 'X-Server-Time': '5' }).write('not ');
      setTimeout(() => response.end('here'), limit + 200);
    }
  });
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

test.each([
  ['/cut', noResponse],
  ['/half', noResponse],
  ['/silent', tooLate],
])('%s fails with "%s"', async (path, text) => {
  const request = http.request({ method: 'GET', url: address + path, limit });
  await expect(request).rejects.toThrow(new Error(text));
});

test('a request rejects with a time-out when its response begins but never ends', async () => {
  const { setTimeout } = globalThis;
  const aMinuteIsShort = (work: () => void, wait: number) => setTimeout(work, wait === 60_000 ? 50 : wait);
  vi.stubGlobal('setTimeout', aMinuteIsShort);
  await expect(http.request({ method: 'GET', url: `${address}/begun` })).rejects.toThrow(tooLate);
  vi.unstubAllGlobals();
});

test('the limit is for the headers only: a long body may take longer', async () => {
  const response = await http.request({ method: 'GET', url: `${address}/long`, limit });
  expect(response).toMatchObject({ status: 404, headers: { 'x-server-time': '5' }, text: 'not here' });
});
