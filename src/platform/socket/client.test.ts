import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { config } from '../../core/config';
import { socketsWith } from './client';

/** A service that ends each connection as soon as it is open. */
const { line } = vi.hoisted(() => {
  const ended: (() => void)[] = [];
  const connect = vi.fn(() => setTimeout(() => ended.forEach((tell) => void tell()), 10));
  const on = (event: string, tell: () => void) => event === 'disconnect' && ended.push(tell);
  return { line: { on, connect, active: false } };
});
vi.mock('socket.io-client', () => ({ io: () => line }));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('if the service keeps ending the connection, the client waits longer each time, but no message times out', () => {
  socketsWith((handler) => handler)
    .create('', {}, 0)
    .open();
  const triesIn = (ms: number) => {
    line.connect.mockClear();
    vi.advanceTimersByTime(ms);
    return line.connect.mock.calls.length;
  };
  expect(triesIn(16_000)).toBeGreaterThan(1);
  vi.advanceTimersByTime(300_000);
  expect(triesIn(600_000)).toBeLessThanOrEqual(40);
  expect(triesIn(0.75 * config.socket.overtime)).toBeGreaterThan(0);
});
