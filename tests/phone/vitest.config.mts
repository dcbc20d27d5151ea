import { defineConfig } from 'vitest/config';
import { installSqlite } from '../../scripts/install.mjs';
import { longestFirst } from '../longestFirst.mts';
import { node, patience } from '../node.mts';

installSqlite();

export default defineConfig({
  ...node,
  test: {
    include: ['tests/phone/*.phone.ts'],
    maxWorkers: '75%', // they mostly wait for the app
    // One process runs many files: it compiles the app's code and draws the service's pictures only once.
    isolate: false,
    // Each phone runs the app anew and for a few seconds: optimizing its code, or clearing up in threads of their
    // own, costs more than it saves.
    execArgv: [
      '--single-threaded-gc',
      '--interrupt-budget=1000000',
      '--min-semi-space-size=64',
      '--max-semi-space-size=64',
    ],
    sequence: {
      sequencer: longestFirst('retry', 'pages', 'crawl', 'prices', 'pricesInChinese', 'odd', 'late', 'media'),
    },
    setupFiles: 'tests/patience.ts',
    expect: { poll: { timeout: patience } },
    // CI repeats a failed test once, and reports it: browsers and phones compete for its processors.
    retry: process.env.CI ? 1 : 0,
    testTimeout: 180_000,
    hookTimeout: 180_000,
  },
});
