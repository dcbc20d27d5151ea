import { defineConfig } from 'vitest/config';
import { installSqlite } from './scripts/install.mjs';
import { longestFirst } from './tests/longestFirst.mts';
import { node, patience } from './tests/node.mts';

installSqlite();

export default defineConfig({
  ...node,
  test: {
    include: ['src/**/*.test.ts', 'service/**/*.test.ts', 'tests/**/*.test.ts', 'scripts/**/*.test.ts'],
    sequence: {
      sequencer: longestFirst('purchases', 'publishing', 'gifts', 'likes', 'conversations', 'storm'),
    },
    isolate: false,
    setupFiles: ['tests/patience.ts', 'tests/newFile.ts'],
    expect: { poll: { timeout: patience } },
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
