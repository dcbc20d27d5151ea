import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { monotonicNow } from '../../core/monotonicNow';
import { createStores } from '../../core/registry';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { AppStore } from './AppStore';

beforeEach(() => void vi.useFakeTimers({ now: 0 }));
afterEach(() => void vi.useRealTimers());

test("only the service's time sets the clock, and a slow response does not change it", () => {
  const app = new AppStore();
  createStores().appStore = app;
  const start = 1_000_000;
  /** A response with this time arrives, `took` milliseconds after its request. */
  const respond = (time: number, took: number) => app.syncServeTime(String(time), monotonicNow() - took);

  respond(start, 200);
  expect(TimeUtils.now()).toBe(start);
  vi.setSystemTime(7_200_000); // somebody sets the phone's clock
  vi.advanceTimersByTime(10_000);
  expect(TimeUtils.now()).toBe(start + 10_000);

  respond(start + 4000, 8000); // a response written long before it arrived
  expect(TimeUtils.now()).toBe(start + 10_000);
  respond(start + 3_600_000, 300); // the phone slept for an hour, and its clock stood still
  expect(TimeUtils.now()).toBe(start + 3_600_000);
  respond(start, 500); // the service's own clock was corrected
  expect(TimeUtils.now()).toBe(start + 500);
  app.syncServeTime(null);
  expect(TimeUtils.now()).toBe(start + 500);
});
