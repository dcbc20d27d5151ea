import { defineConfig } from 'vitest/config';

export default defineConfig({
  resolve: { extensions: ['.node.ts', '.ts', '.tsx', '.js', '.json'] },
  test: {
    include: ['tests/journeys/*.journey.ts'],
    // One service and one port: the bundle knows its address.
    fileParallelism: false,
    testTimeout: 90_000,
    hookTimeout: 60_000,
  },
});
