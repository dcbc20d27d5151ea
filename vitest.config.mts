import { defineConfig } from 'vitest/config';
import { node } from './tests/node.mts';

export default defineConfig({
  ...node,
  test: {
    include: ['src/**/*.test.ts', 'service/**/*.test.ts', 'tests/**/*.test.ts', 'scripts/**/*.test.ts'],
    setupFiles: ['tests/patience.ts'],
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
