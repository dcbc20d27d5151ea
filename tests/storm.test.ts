import { test } from 'vitest';
import { storm } from './storm';

/** `npm run storm -- 50` asks for more of them; a failure names its seed. */
const { STORMS = 2, FIRST_STORM = 1 } = process.env;

test.each(Array.from({ length: Number(STORMS) }, (_, i) => Number(FIRST_STORM) + i))(
  'storm %i',
  (seed) => storm(seed),
  180_000,
);
