import { defineConfig } from '@playwright/test';
import { findChromium } from './tools/chromium.mjs';

/** People in a corridor: a phone held in one hand. */
export default defineConfig({
  testDir: 'journeys',
  fullyParallel: true,
  workers: 4,
  retries: 0,
  // Only for a journey that hangs: a busy machine may take its time.
  timeout: 120_000,
  expect: { timeout: 20_000 },
  reporter: 'list',
  outputDir: 'test-results',
  use: {
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: 'en-GB',
    timezoneId: 'Europe/Berlin',
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: findChromium(),
      args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--disable-quic'],
    },
  },
});
