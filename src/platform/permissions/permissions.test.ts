import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { permissions } from './index.web';

const silence = () => new Promise(() => {});

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('navigator', {
    permissions: { query: async () => ({ state: 'prompt' }) },
    geolocation: { getCurrentPosition: () => {} },
    mediaDevices: { getUserMedia: silence },
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test.each(['location', 'camera'] as const)(
  'a request resolves even if the member never answers the browser’s question about the %s',
  async (name) => {
    const asked = permissions.request(name);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(await asked).toBe('undecided');
  },
);
