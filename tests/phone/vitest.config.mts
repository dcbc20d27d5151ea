import { defineConfig } from 'vitest/config';
import { node } from '../node.mts';

export default defineConfig({
  ...node,
  test: {
    include: ['tests/phone/*.phone.ts'],
    maxWorkers: 3,
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
