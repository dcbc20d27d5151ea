import { defineConfig } from 'vitest/config';
import { node, patience } from '../node.mts';

export default defineConfig({
  ...node,
  test: {
    include: ['tests/phone/*.phone.ts'],
    maxWorkers: 3,
    expect: { poll: { timeout: patience } },
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
