import { defineConfig } from 'vitest/config';
import { installBrowser } from '../../scripts/install.mjs';
import { longestFirst } from '../longestFirst.mts';
import { node, patience } from '../node.mts';

/** The most important journeys also run in Firefox. */
const everywhere = ['signIn', 'chat', 'media', 'tabs', 'call'];

const browser = (name: string, files: string[], env: Record<string, string>) => ({
  extends: true as const,
  test: { name, include: files.map((file) => `tests/journeys/${file}.journey.ts`), env },
});

export default defineConfig({
  ...node,
  test: {
    projects: [
      browser('chromium', ['*'], { CHROMIUM: process.env.CHROMIUM ?? installBrowser('chromium') ?? '' }),
      browser('firefox', everywhere, {
        JOURNEY_BROWSER: 'firefox',
        FIREFOX: process.env.FIREFOX ?? installBrowser('firefox') ?? '',
      }),
    ],
    // Each running test file has its own browser, service and ports, and mostly waits for a page.
    maxWorkers: '60%',
    sequence: {
      sequencer: longestFirst('start', 'shell', 'chat', 'kit', 'fields', 'touch', 'games', 'media'),
    },
    expect: { poll: { timeout: patience } },
    // CI repeats a failed test once, and reports it: browsers and phones compete for its processors.
    retry: process.env.CI ? 1 : 0,
    // Every step of a test has its own timeout. The timeout of a whole test only ends endless loops: journeys
    // with many steps are slow on a busy machine.
    testTimeout: 300_000,
    hookTimeout: 120_000,
  },
});
