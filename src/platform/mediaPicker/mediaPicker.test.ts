import { afterEach, expect, test, vi } from 'vitest';
import { mediaPicker } from './index.web';

vi.mock('../files/index.web', () => ({})); // it wants a service worker at once

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a browser that never tells of a closed dialog: whoever touches the page again has chosen nothing', async () => {
  vi.useFakeTimers();
  const page = new EventTarget();
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
  vi.stubGlobal('document', { createElement: () => Object.assign(new EventTarget(), { click() {} }) });
  const choosing = mediaPicker.album({ count: 1, size: 100, quality: 70 });
  page.dispatchEvent(new Event('pointerdown'));
  await vi.advanceTimersByTimeAsync(5000);
  expect(await choosing).toBeUndefined();
});
