import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { delimiter, join } from 'node:path';
import { failure, ROOT } from './tools.mjs';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome', 'chrome.exe'];
const MINUTE = 60_000;

/** The browser for tests: from the variable CHROMIUM, the PATH, or Playwright's own copy. */
export function findBrowser() {
  const onPath = (process.env.PATH ?? '').split(delimiter).flatMap((folder) => NAMES.map((name) => join(folder, name)));
  return [process.env.CHROMIUM, ...onPath, browserOfPlaywright()].find(
    (file) => file && existsSync(file) && starts(file),
  );
}

/** Finds a browser or installs one. */
export function needBrowser() {
  const found = findBrowser();
  if (found) return found;
  console.log('Installing a browser for the tests …');
  for (const install of [installFromDebian, installWithPlaywright]) {
    const browser = install() && findBrowser();
    if (browser) return browser;
  }
  throw failure(
    'The tests need Chromium, and it could not be installed. Install it yourself ("apt-get install chromium" on Debian),' +
      ' or name one that you have: CHROMIUM=/path/to/chromium npm test',
  );
}

/** The file may exist although its libraries are missing. */
function starts(file) {
  return spawnSync(file, ['--version'], { timeout: MINUTE / 4 }).status === 0;
}

function browserOfPlaywright() {
  try {
    return createRequire(import.meta.url)('playwright').chromium.executablePath();
  } catch {
    return undefined;
  }
}

function isDebianRoot() {
  if (process.platform !== 'linux' || process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return false;
  return /^ID=debian$/m.test(readFileSync('/etc/os-release', 'utf8'));
}

function installFromDebian() {
  if (!isDebianRoot()) return false;
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  const apt = (...args) => run('apt-get', ['-qq', ...args], { env, timeout: 5 * MINUTE });
  return apt('update') && apt('install', '-y', '--no-install-recommends', 'chromium');
}

function installWithPlaywright() {
  const command = join(ROOT, 'node_modules/playwright/cli.js');
  return run(process.execPath, [command, 'install', 'chromium'], { timeout: 5 * MINUTE });
}

function run(command, args, options) {
  return spawnSync(command, args, { cwd: ROOT, stdio: ['ignore', 'ignore', 'inherit'], ...options }).status === 0;
}
