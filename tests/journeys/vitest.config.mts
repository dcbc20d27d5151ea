import { defineConfig } from 'vitest/config';

export default defineConfig({
  resolve: { extensions: ['.node.ts', '.ts', '.tsx', '.js', '.json'] },
  test: {
    include: ['tests/journeys/*.journey.ts'],
    // Each file at work has a browser, a service and ports of its own.
    maxWorkers: 3,
    testTimeout: 90_000,
    hookTimeout: 60_000,
  },
});
