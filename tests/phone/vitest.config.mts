import { defineConfig } from 'vitest/config';

export default defineConfig({
  resolve: { extensions: ['.node.ts', '.ts', '.tsx', '.js', '.json'] },
  test: {
    include: ['tests/phone/*.phone.ts'],
    maxWorkers: 3,
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
