import { defineConfig } from 'vitest/config';

export default defineConfig({ test: { globalSetup: ['simulator/testing/simulators.ts'] } });
