import { defineConfig } from 'vitest/config';
import { node, patience } from './tests/node.mts';

export default defineConfig({
  ...node,
  test: {
    include: ['src/**/*.test.ts', 'service/**/*.test.ts', 'tests/**/*.test.ts', 'scripts/**/*.test.ts'],
    setupFiles: ['tests/patience.ts'],
    expect: { poll: { timeout: patience } },
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
