import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createStores } from '../../core/registry';
import { installUi, type Ui } from '../../core/ui';
import { RenderStore } from '../../stores/render/RenderStore';
import { underLateLoading } from './underLoading';

let page = 'club';
const isCovered = () => createStores().renderStore.loading.isShow;

beforeEach(() => {
  vi.useFakeTimers();
  page = 'club';
  Object.assign(createStores(), { renderStore: new RenderStore() });
  installUi({ place: () => page } as Ui);
});
afterEach(() => void vi.useRealTimers());

test.each([
  ['covers the page', 'club', true],
  ['covers no other page to which the member has gone', 'home', false],
])('the loading box of work that takes long %s', async (_, later, covers) => {
  const done = underLateLoading(() => new Promise((end) => setTimeout(end, 5000)));
  page = later;
  await vi.advanceTimersByTimeAsync(1900);
  expect(isCovered()).toBe(false);
  await vi.advanceTimersByTimeAsync(200);
  expect(isCovered()).toBe(covers);
  await vi.runAllTimersAsync();
  await done;
  expect(isCovered()).toBe(false);
});
