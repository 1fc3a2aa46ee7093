import { defineConfig } from '@playwright/test';
import { findBrowser } from './platform/commands/browser.mjs';

export default defineConfig({
  testDir: 'e2e',
  outputDir: '.cache/e2e',
  globalSetup: './e2e/setup.ts',
  fullyParallel: true,
  timeout: 240_000,
  expect: { timeout: 60_000 },
  forbidOnly: Boolean(process.env.CI),
  use: {
    baseURL: process.env.KORVO_TEST_ADDRESS,
    viewport: { width: 412, height: 900 },
    locale: 'de-DE',
    launchOptions: { executablePath: findBrowser() },
    trace: 'retain-on-failure',
  },
});
