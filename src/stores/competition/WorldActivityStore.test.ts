import { expect, test, vi } from 'vitest';
import { freshWorlds, openClient } from '../../../tests/world';
import type { CompetitionMaster } from '../../models/competition';
import { WorldActivityStore } from './WorldActivityStore';

freshWorlds();

test('a report of one change leaves the champion in place', () => {
  const store = new WorldActivityStore();
  const master = { user_id: '7' } as CompetitionMaster;
  store.updateCompetition({ end_time: 100, master });
  store.updateCompetition({ end_time: 200 });
  expect(store).toMatchObject({ end_time: 200, masterInfo: master });
  store.updateCompetition({ master: null });
  expect(store.masterInfo).toBeNull();
});

test("countdowns keep the service's time when the phone's clock is set while the app runs", async () => {
  try {
    const { signIn, stores } = await openClient();
    await signIn('10001');
    const { worldActivityStore: store } = stores;
    store.getCompetitionInfo(false);
    const late = Date.now() + 3_600_000;
    vi.useFakeTimers({ toFake: ['Date'], now: late });
    await store.checkClock();
    expect(Math.abs(late - 3_600_000 - store.now())).toBeLessThan(5000);
  } finally {
    vi.useRealTimers();
  }
});
