import { afterEach, expect, test, vi } from 'vitest';
import { mediaPicker } from './index.web';
import { readableFiles } from './readableFiles';

vi.mock('../files/index.web', () => ({})); // the real module registers a service worker when it is imported

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a choice of files ends with the next touch if the browser doesn’t report that it was cancelled', async () => {
  vi.useFakeTimers();
  const page = new EventTarget();
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
  const field = Object.assign(new EventTarget(), { click() {}, remove() {} });
  vi.stubGlobal('document', { createElement: () => field, body: { append() {} } });
  const choosing = mediaPicker.album({ count: 1, size: 100, quality: 70 });
  page.dispatchEvent(new Event('pointerdown'));
  await vi.advanceTimersByTimeAsync(5000);
  expect(await choosing).toBeUndefined();
});

test('photos are read one at a time, and one that can’t be read is left out', async () => {
  let atWork = 0;
  let most = 0;
  const photo = (path?: string) => async () => {
    most = Math.max(most, ++atWork);
    await new Promise((done) => setTimeout(done, 1));
    atWork--;
    if (!path) throw new Error('A kind that this device doesn’t know');
    return path;
  };
  const picked = await readableFiles([photo('one'), photo(), photo('two')]);
  expect([picked, most]).toEqual([{ pictures: ['one', 'two'], failure: expect.any(Error) }, 1]);
  await expect(readableFiles([photo()])).rejects.toThrow();
  expect(await readableFiles([photo('one')])).toEqual({ pictures: ['one'] });
});
