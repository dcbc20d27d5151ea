import { defineConfig } from 'vitest/config';
import { longestFirst } from '../longestFirst.mts';
import { node, patience } from '../node.mts';

export default defineConfig({
  ...node,
  test: {
    include: ['tests/phone/*.phone.ts'],
    maxWorkers: '50%',
    sequence: {
      sequencer: longestFirst('prices', 'pages', 'pricesInChinese', 'crawl', 'odd', 'late', 'back'),
    },
    expect: { poll: { timeout: patience } },
    testTimeout: 180_000,
    hookTimeout: 60_000,
  },
});
