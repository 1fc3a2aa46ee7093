import type { Project } from '@playwright/test';
import { findEngine } from '../../platform/commands/browser.mjs';
import './debian/adapt-playwright.mjs';

export type Engine = 'firefox' | 'webkit';

/**
 * Runs tests in Firefox or WebKit. Where it isn't installed, it has no path.
 *
 * With Debian's packages, a test is skipped when it asks for what their drivers can't do; `debian/adapt-playwright` gives
 * the reason. In both:
 * - other colours, movements or letters: `home/swipe` (without animations), `home/workspace` (contrast colours),
 *   `public/legal` (letters of twice the size)
 *
 * In WebKit also:
 * - requests that are watched or changed: `home/start` (three), `home/workspace` (without requests, dark background, narrow
 *   landscape), `public/messenger` (lost answer, failed sending), `public/published-lines` (two), `reading/reading` (archive)
 * - two fingers: `boards/canvas`, `boards/main-map-touch` (tutorial), `home/order-table`, `home/timeline`, `overlays`,
 *   `reading/files`, `reading/reading`
 * - a flick: `home/order-table`, `reading/desk`. Its one finger is a mouse, so it doesn't scroll.
 * - another time zone: `home/timeline` (after a journey)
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
