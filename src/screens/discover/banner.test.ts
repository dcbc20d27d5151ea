import { expect, test } from 'vitest';
import type { CompetitionInfo, CompetitionMaster } from '../../models/competition';
import { bannerOf } from './banner';

const competitionInfo = { id: 1 } as CompetitionInfo;
const open = { competitionInfo, banner_url: 'b', end_time: 9, isCompetitionEnd: 1, masterInfo: null };
const masterInfo = { user_id: '7', end_time: 5 } as CompetitionMaster;

test.each([
  ['an open competition counts down', {}, { kind: 'competition', url: 'b', until: 9 }],
  ['one that is over keeps its banner', { isCompetitionEnd: -1 }, { kind: 'competition', url: 'b' }],
  ['none has no banner', { isCompetitionEnd: 0 }, undefined],
  ['nothing was ever reported', { competitionInfo: null }, undefined],
  ['somebody defends the first place', { masterInfo }, { kind: 'champion', until: 5 }],
  ['nobody knows until when', { masterInfo: { ...masterInfo, end_time: 0 } }, undefined],
])('%s', (_, change, expected) => {
  expect(bannerOf({ ...open, ...change })).toEqual(expected);
});
