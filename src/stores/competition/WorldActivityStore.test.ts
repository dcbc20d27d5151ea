import { expect, test } from 'vitest';
import type { CompetitionMaster } from '../../models/competition';
import { WorldActivityStore } from './WorldActivityStore';

test('a report of one change leaves the champion in place', () => {
  const store = new WorldActivityStore();
  const master = { user_id: '7' } as CompetitionMaster;
  store.updateCompetition({ end_time: 100, master });
  store.updateCompetition({ end_time: 200 });
  expect(store).toMatchObject({ end_time: 200, masterInfo: master });
  store.updateCompetition({ master: null });
  expect(store.masterInfo).toBeNull();
});
