import { test } from 'vitest';
import { storm } from './storm';

/** `npm run storm -- 50` asks for more of them; a failure names its seed. */
const seeds = Number(process.env.STORMS ?? 2);

test.each(Array.from({ length: seeds }, (_, i) => i + 1))('storm %i', (seed) => storm(seed), 180_000);
