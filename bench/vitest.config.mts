import { defineConfig } from 'vitest/config';
import { node } from '../tests/node.mts';

/** Each file prints its measurements, one a line: name, value, unit. */
export default defineConfig({
  ...node,
  test: {
    include: ['bench/**/*.bench.ts'],
    env: { NODE_ENV: 'production' }, // as members have it: the libraries check more while one develops
    fileParallelism: false, // two at once would measure each other
    testTimeout: 300_000,
    hookTimeout: 300_000,
  },
});
