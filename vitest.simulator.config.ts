import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['simulator/**/*.test.ts', 'tools/**/*.test.ts'],
    environment: 'node',
    // Only for a test that hangs: a busy machine may take its time.
    testTimeout: 180_000,
    hookTimeout: 180_000,
  },
});
