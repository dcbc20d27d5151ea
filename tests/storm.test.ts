import { test } from 'vitest';
import { clearance, storm } from './storm';

/** `npm run storm -- 50` runs more of them. The title of a failed test contains its seed. */
const { STORMS = 2, FIRST_STORM = 1 } = process.env;

const seeds = Array.from({ length: Number(STORMS) }, (_, i) => Number(FIRST_STORM) + i);

test.each(seeds)('storm %i', (seed) => storm(seed), 180_000);

test.each(seeds)('clearance %i', (seed) => clearance(seed), 180_000);
