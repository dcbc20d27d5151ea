import { defineConfig } from 'vitest/config';
import { installSqlite } from '../../scripts/install.mjs';
import { longestFirst } from '../longestFirst.mts';
import { node, patience } from '../node.mts';

installSqlite();

export default defineConfig({
  ...node,
  test: {
    include: ['tests/phone/*.phone.ts'],
    maxWorkers: '40%',
    sequence: {
      sequencer: longestFirst('prices', 'pages', 'pricesInChinese', 'crawl', 'odd', 'late', 'back'),
    },
    expect: { poll: { timeout: patience } },
    // CI repeats a failed test once, and reports it: browsers and phones compete for its processors.
    retry: process.env.CI ? 1 : 0,
    testTimeout: 180_000,
    hookTimeout: 60_000,
  },
});
