import { defineConfig } from 'vitest/config';
import { node } from '../tests/node.mts';

/** Each benchmark prints its measurements, one a line: name, value, unit. */
export default defineConfig({
  ...node,
  test: {
    include: ['bench/**/*.bench.ts'],
    env: { NODE_ENV: 'production' }, // as in release builds: in development, libraries check more
    fileParallelism: false, // files that run at the same time would slow each other down
    testTimeout: 300_000,
    hookTimeout: 300_000,
  },
});
