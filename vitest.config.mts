import { defineConfig } from 'vitest/config';

export default defineConfig({
  // A module of the platform layer has a version for Node.js beside those for phones and browsers.
  resolve: { extensions: ['.node.ts', '.ts', '.tsx', '.js', '.json'] },
  test: {
    include: ['src/**/*.test.ts', 'service/**/*.test.ts', 'tests/**/*.test.ts', 'scripts/**/*.test.ts'],
    setupFiles: ['tests/patience.ts'],
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
