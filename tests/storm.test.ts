import { test } from 'vitest';
import { deletionStorm, storm } from './storm';

/** `npm run storm -- 50` runs each test with 50 seeds. */
const { STORMS = 2, FIRST_STORM = 1 } = process.env;

const seeds = Array.from({ length: Number(STORMS) }, (_, i) => Number(FIRST_STORM) + i);

test.each(seeds)(
  'two phones and the service hold the same messages after lost connections and restarts (seed %i)',
  (seed) => storm(seed),
  180_000,
);

test.each(seeds)(
  'lists and open chats show what the database holds after many deletions (seed %i)',
  (seed) => deletionStorm(seed),
  180_000,
);
