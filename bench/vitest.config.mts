import { defineConfig, mergeConfig } from 'vitest/config';
import tests from '../vitest.config.mts';

/** Each file prints its measurements, one a line: name, value, unit. */
export default mergeConfig(
  { ...tests, test: { ...tests.test, include: [] } },
  defineConfig({
    test: {
      include: ['bench/**/*.bench.ts'],
      fileParallelism: false,
      testTimeout: 300_000,
      hookTimeout: 300_000,
    },
  }),
);
