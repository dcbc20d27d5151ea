import { expect, test } from 'vitest';
import type { CompetitionInfo, CompetitionMaster } from '../../models/competition';
import { bannerOf } from './banner';

const competitionInfo = { id: 1 } as CompetitionInfo;
const open = { competitionInfo, banner_url: 'b', end_time: 9, isCompetitionEnd: 1, masterInfo: null };
const masterInfo = { user_id: '7', end_time: 5 } as CompetitionMaster;

test.each([
  ['an open competition has a banner with a countdown', {}, { kind: 'competition', url: 'b', until: 9 }],
  [
    'a competition that is over has a banner without a countdown',
    { isCompetitionEnd: -1 },
    { kind: 'competition', url: 'b' },
  ],
  ['without a competition there is no banner', { isCompetitionEnd: 0 }, undefined],
  ['while the competition is unknown there is no banner', { competitionInfo: null }, undefined],
  [
    'while a champion defends the first place, the banner shows the champion',
    { masterInfo },
    { kind: 'champion', until: 5 },
  ],
  ['a champion without an end time is not shown', { masterInfo: { ...masterInfo, end_time: 0 } }, undefined],
])('%s', (_, change, expected) => {
  expect(bannerOf({ ...open, ...change })).toEqual(expected);
});
