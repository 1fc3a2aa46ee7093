import type { Project } from '@playwright/test';
import { findEngine } from '../../platform/commands/browser.mjs';
import './debian/adapt-playwright.mjs';

export type Engine = 'firefox' | 'webkit';

/**
 * Runs tests in Firefox or WebKit. Where it isn't installed, it has no path.
 *
 * With Debian's packages, a test is skipped, with the reason, when it asks for what their drivers can't do: other colours,
 * movements or letters, and in WebKit also watching or changing requests, two fingers, flicks and another time zone. Its
 * one finger is a mouse, so it doesn't scroll.
 *
 * `home/lost-files` damages the files of Chromium's database, so it only runs there.
 */
export function engineProject(name: Engine): Project {
  // Each process of Playwright reads the configuration, and only the first one has to search.
  const variable = `KORVO_${name.toUpperCase()}`;
  const executablePath = process.env[variable] ?? findEngine(name) ?? '';
  process.env[variable] = executablePath;
  const isDebians = /firefox-esr$|\.py$/.test(executablePath);
  return {
    name,
    use: {
      browserName: isDebians ? 'firefox' : name,
      trace: 'off',
      screenshot: 'only-on-failure',
      launchOptions: { executablePath, ...(isDebians && DEBIANS) },
    },
  };
}

const DEBIANS = {
  channel: 'moz-firefox',
  // Touches come from the window around the page.
  args: ['--remote-allow-system-access'],
  firefoxUserPrefs: {
    'dom.w3c_touch_events.enabled': 1,
    'intl.accept_languages': 'de-DE,de',
    // Its list of downloads would take the focus.
    'browser.download.alwaysOpenPanel': false,
  },
};
