import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    globalSetup: ['simulator/testing/simulators.ts'],
    // Each file gets a page of its own: none sees another's address, storage or listeners.
    isolate: true,
    // Only for a test that hangs: a busy machine may take its time.
    testTimeout: 180_000,
    hookTimeout: 180_000,
  },
});
