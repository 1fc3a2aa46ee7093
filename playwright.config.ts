import { defineConfig } from '@playwright/test';
import { type Engine, engineProject } from './e2e/engines/engine-project.ts';
import { findBrowser } from './platform/commands/browser.mjs';

const SHORT_WAY = '**/engines/short-way.spec.ts';
/** At the end, all other processors would wait for it. */
const LONGEST = '**/trembling-hand.spec.ts';
const IN_EACH_ENGINE = [SHORT_WAY, '**/left-page.spec.ts', '**/early-typing.spec.ts'];

/** ENGINE=webkit or ENGINE=firefox runs all tests there. */
const engine = process.env.ENGINE as Engine | undefined;

const inChromium = { use: { launchOptions: { executablePath: findBrowser() } } };

export default defineConfig({
  testDir: 'e2e',
  outputDir: '.cache/e2e',
  globalSetup: './e2e/setup.ts',
  fullyParallel: true,
  workers: '100%',
  timeout: 240_000,
  expect: { timeout: 60_000 },
  forbidOnly: Boolean(process.env.CI),
  use: {
    baseURL: process.env.KORVO_TEST_ADDRESS,
    viewport: { width: 412, height: 900 },
    locale: 'de-DE',
    trace: 'retain-on-failure',
  },
  projects: engine
    ? [engineProject(engine)]
    : [
        { name: 'longest', testMatch: LONGEST, ...inChromium },
        { ...engineProject('firefox'), testMatch: IN_EACH_ENGINE },
        { ...engineProject('webkit'), testMatch: IN_EACH_ENGINE },
        { name: 'chromium', testIgnore: [SHORT_WAY, LONGEST], ...inChromium },
      ],
});
