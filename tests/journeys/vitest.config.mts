import { defineConfig } from 'vitest/config';
import { installBrowser } from '../../scripts/install.mjs';
import { node, patience } from '../node.mts';

export default defineConfig({
  ...node,
  test: {
    include: ['tests/journeys/*.journey.ts'],
    env: { CHROMIUM: process.env.CHROMIUM ?? installBrowser() ?? '' },
    // Each file at work has a browser, a service and ports of its own.
    maxWorkers: 3,
    expect: { poll: { timeout: patience } },
    // Every step has a limit of its own. Where three people take fifty of them on a busy machine, these only end a loop.
    testTimeout: 300_000,
    hookTimeout: 120_000,
  },
});
