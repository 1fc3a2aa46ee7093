import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { delimiter, join } from 'node:path';
import { failure, ROOT } from './tools.mjs';

/** The first one has no window, and needs a fifth of the time to open a page. */
const NAMES = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome-stable',
  'google-chrome',
  'chrome.exe',
];
const MINUTE = 60_000;

/**
 * The other engines, as Debian has them: Firefox, and WebKit, which is in Safari and in every browser on iPhones.
 * Playwright needs an adapter for them.
 */
const DEBIAN = {
  firefox: { file: '/usr/bin/firefox-esr', packages: ['firefox-esr'] },
  webkit: {
    file: join(ROOT, 'e2e/engines/debian/webkit.py'),
    packages: ['gir1.2-webkit2-4.1', 'python3-gi', 'xvfb'],
  },
};

/** The browser for tests: from the variable CHROMIUM, the PATH, or Playwright's own copy. */
export function findBrowser() {
  const onPath = (process.env.PATH ?? '').split(delimiter).flatMap((folder) => NAMES.map((name) => join(folder, name)));
  return [process.env.CHROMIUM, ...onPath, ownBrowser('chromium')].find(
    (file) => file && existsSync(file) && starts(file),
  );
}

/** Finds a browser or installs one. */
export function needBrowser() {
  const found = findBrowser();
  if (found) return found;
  console.log('Installing a browser for the tests …');
  for (const install of [
    () => installFromDebian(['chromium-headless-shell']),
    () => installWithPlaywright('chromium'),
  ]) {
    const browser = install() && findBrowser();
    if (browser) return browser;
  }
  throw failure(
    'The tests need Chromium, and it could not be installed. Install it yourself ("apt-get install chromium" on Debian),' +
      ' or name the path of one that you have in the variable CHROMIUM.',
  );
}

/** Playwright's own Firefox or WebKit, else Debian's. */
export function findEngine(engine) {
  const own = ownBrowser(engine);
  if (own && existsSync(own) && startsOwn(engine)) return own;
  const { file } = DEBIAN[engine];
  return existsSync(file) && starts(file) ? file : undefined;
}

/** Finds Firefox or WebKit, or installs it where that's possible. */
export function needEngine(engine) {
  const found = findEngine(engine);
  if (found) return found;
  console.log(`Installing ${engine} for the tests …`);
  return installFromDebian(DEBIAN[engine].packages) || installWithPlaywright(engine) ? findEngine(engine) : undefined;
}

/** The file may exist although its libraries are missing. On Windows, Chromium opens a window instead of answering. */
function starts(file) {
  return process.platform === 'win32' || spawnSync(file, ['--version'], { timeout: MINUTE / 4 }).status === 0;
}

/** WebKit can't be asked for its version everywhere, so it's started as for a test. */
function startsOwn(engine) {
  const script = `require('playwright').${engine}.launch().then((browser) => browser.close())`;
  return spawnSync(process.execPath, ['-e', script], { cwd: ROOT, timeout: MINUTE }).status === 0;
}

function ownBrowser(engine) {
  try {
    return createRequire(import.meta.url)('playwright')[engine].executablePath();
  } catch {
    return undefined;
  }
}

function isDebianRoot() {
  if (process.platform !== 'linux' || process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return false;
  return /^ID=debian$/m.test(readFileSync('/etc/os-release', 'utf8'));
}

function installFromDebian(packages) {
  if (!isDebianRoot()) return false;
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  const apt = (...args) => run('apt-get', ['-qq', ...args], { env, timeout: 5 * MINUTE });
  return apt('update') && apt('install', '-y', '--no-install-recommends', ...packages);
}

function installWithPlaywright(engine) {
  const command = join(ROOT, 'node_modules/playwright/cli.js');
  return run(process.execPath, [command, 'install', engine], { timeout: 5 * MINUTE });
}

function run(command, args, options) {
  return spawnSync(command, args, { cwd: ROOT, stdio: ['ignore', 'ignore', 'inherit'], ...options }).status === 0;
}
