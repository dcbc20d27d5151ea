import { expect, test, vi } from 'vitest';
import { readPosition } from './index.ts';

const read = vi.hoisted(() => vi.fn());
vi.mock('expo-location', () => ({ Accuracy: {}, getCurrentPositionAsync: read }));

test('readPosition rejects when a phone finds no position in time', async () => {
  vi.useFakeTimers();
  read.mockResolvedValueOnce({ coords: { latitude: 31, longitude: 121, speed: 0 } });
  expect(await readPosition()).toEqual({ latitude: 31, longitude: 121 });
  read.mockReturnValueOnce(new Promise(() => {}));
  const searching = expect(readPosition()).rejects.toThrow('No position in time');
  await vi.runAllTimersAsync();
  await searching;
  vi.useRealTimers();
});
