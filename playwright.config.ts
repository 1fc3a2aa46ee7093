import { defineConfig } from '@playwright/test';
import { findBrowser } from './platform/commands/browser.mjs';

export default defineConfig({
  testDir: 'e2e',
  outputDir: '.cache/e2e',
  globalSetup: './e2e/setup.ts',
  fullyParallel: true,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  forbidOnly: Boolean(process.env.CI),
  // A gesture that a busy machine delivers too late gets a second chance; the list says which ones needed it.
  retries: process.env.CI ? 2 : 0,
  use: {
    baseURL: process.env.KORVO_TEST_ADDRESS,
    viewport: { width: 412, height: 900 },
    locale: 'de-DE',
    launchOptions: { executablePath: findBrowser() },
    trace: 'retain-on-failure',
  },
});
