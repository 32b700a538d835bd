import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: { include: ['simulator/**/*.test.ts', 'tools/**/*.test.ts'], environment: 'node' },
});
