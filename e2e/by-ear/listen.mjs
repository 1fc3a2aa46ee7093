import { execFileSync, spawn, spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { createInterface } from 'node:readline/promises';
import { setTimeout as sleep } from 'node:timers/promises';
import { chromium } from 'playwright';

/**
 * Uses the running app by keys alone, and prints what a screen reader says after each step:
 *
 *   node e2e/by-ear/listen.mjs http://127.0.0.1:5870/?map=timeline "press Aufgabe" "type Zahnarzt" "key Tab"
 *
 * Steps: `key Tab`, `key shift+F10 Down Return` · `type words`, or `type TOMORROW` into a field for a day · `focus Name` ·
 * `press Name`, which focuses a control and presses Enter · `go address` · `wait seconds` · `file path`, which answers the
 * next dialog for choosing a file. With `--project file.json` the project in that file is opened first. Without steps it
 * reads them from the input, one a line, so that you can type them, or listen again to a list that lies beside this file:
 *
 *   node e2e/by-ear/listen.mjs http://127.0.0.1:5870/ < e2e/by-ear/task.txt
 *
 * It needs Debian's packages orca, at-spi2-core, chromium, xvfb, xdotool, openbox and dbus. On a busy machine it waits
 * longer, but Orca may then miss a step: try again before you believe in a silence.
 */
const DISPLAY = ':87';
const PORT = 9587;
const [, , ...words] = process.argv;
const isFile = words[0] === '--project';
const projectFile = isFile ? words[1] : undefined;
const [address, ...steps] = isFile ? words.slice(2) : words;
if (!address) throw new Error('Which address? The head of this file says how to use it.');

const home = mkdtempSync(join(tmpdir(), 'by-ear-'));
const log = join(home, 'orca.log');
const env = {
  ...process.env,
  ...{ HOME: home, XDG_RUNTIME_DIR: home, DISPLAY, LANG: 'de_DE.UTF-8', LANGUAGE: 'de', ACCESSIBILITY_ENABLED: '1' },
};
writeSettings();
writeFileSync(log, '');
const children = [start('Xvfb', [DISPLAY, '-screen', '0', '1280x900x24'])];
await sleep(1000);
children.push(start('dbus-run-session', ['--', 'sh', '-c', session()]));
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.once(signal, () => process.exit(1));
// Also after an error that nothing catches, Orca and the browser must not go on.
process.once('exit', end);

await until(() => readFileSync(log, 'utf8').includes('Korvo'), 'Orca says nothing. Are all packages installed?');
const browser = await chromium.connectOverCDP(`http://127.0.0.1:${PORT}`);
const page = browser.contexts()[0].pages()[0];
if (projectFile) await openProject(page, projectFile);
await untilQuiet();
console.log(`(opened)\n    ${spokenSince(0).join('\n    ')}`);
for await (const step of steps.length > 0 ? steps : createInterface({ input: process.stdin })) {
  // A link may have opened a new window.
  const newest = browser.contexts()[0].pages().at(-1);
  if (!step || step.startsWith('#')) console.log(step);
  else console.log(`${step}\n    ${(await take(newest, step)).join('\n    ') || '(silence)'}`);
}
await browser.close();
process.exit();

function end() {
  for (const { pid } of children) {
    try {
      process.kill(-pid);
    } catch {
      // It has ended by itself, or never began.
    }
  }
  // The browser still writes into its profile while it ends.
  spawnSync('sleep', ['0.5']);
  rmSync(home, { recursive: true, force: true, maxRetries: 5 });
}

function start(command, args) {
  // A group of its own, so that all it has started ends with it.
  return spawn(command, args, { env, stdio: 'ignore', detached: true });
}

/** Nothing needs to sound, and each line of Orca's log is wanted at once. */
function writeSettings() {
  const folder = join(home, '.local/share/orca');
  mkdirSync(folder, { recursive: true });
  const lines = [
    'from orca import debug, speech',
    'from orca.scripts.web import script',
    'speech.init = lambda *_: None',
    'speech._speechserver = None',
    'debug.debugFile.reconfigure(line_buffering=True)',
    '# Chromium tells late that a page has loaded, and Orca would ignore all that happens until then.',
    'script.Script.onBusyChanged = lambda *_: True',
  ];
  writeFileSync(join(folder, 'orca-customizations.py'), lines.join('\n'));
}

function session() {
  const flags = [
    ...[
      '--no-sandbox',
      '--no-first-run',
      '--disable-gpu',
      '--test-type',
      '--start-maximized',
      '--accept-lang=de-DE,de',
    ],
    ...['--force-renderer-accessibility', `--remote-debugging-port=${PORT}`, `--user-data-dir=${home}/profile`],
  ];
  return [
    '/usr/libexec/at-spi-bus-launcher --launch-immediately &',
    'openbox & sleep 1',
    `orca --debug-file=${log} &`,
    'sleep 4',
    `exec /usr/lib/chromium/chromium ${flags.join(' ')} --app='${address.replaceAll("'", '%27')}'`,
  ].join('\n');
}

async function openProject(page, file) {
  await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
  await page.getByRole('button', { name: 'Projekte' }).click();
  await page.getByLabel('Geöffnet').waitFor();
  await page.locator('input[type=file]').first().setInputFiles(file);
  await page.getByText(/^Geöffnet · /).waitFor();
  await page.goto(address);
}

/** In the order in which this browser asks for a day: month, day, year. */
function tomorrow() {
  const day = new Date(Date.now() + 86_400_000);
  return day.toLocaleDateString('en-US', { month: '2-digit', day: '2-digit', year: 'numeric' }).replaceAll('/', '');
}

async function take(page, step) {
  const [, verb, rest] = /^(\w+) ?(.*)$/.exec(step);
  let from = statSync(log).size;
  const press = (...args) => execFileSync('xdotool', args, { env });
  if (verb === 'key') press('key', '--clearmodifiers', ...rest.split(' '));
  else if (verb === 'type') press('type', '--delay', '60', rest.replace('TOMORROW', tomorrow()));
  else if (verb === 'file') await answerChooser(page, rest);
  else if (verb === 'go') await page.goto(new URL(rest, address).href);
  else if (verb === 'wait') await sleep(Number(rest) * 1000);
  else {
    const dialog = page.locator('dialog[open]');
    const place = (await dialog.count()) > 0 ? dialog.last() : page.locator('body');
    const controls = place.locator(
      'button, summary, a, input, textarea, select, [tabindex="0"]:not(section, [role=region])',
    );
    const wanted = controls.and(place.getByLabel(rest)).or(controls.filter({ hasText: rest }));
    try {
      await wanted.filter({ visible: true }).first().focus({ timeout: 5000 });
    } catch {
      return ['(not found)'];
    }
    if (verb === 'press') {
      await untilQuiet();
      from = statSync(log).size;
      press('key', 'Return');
    }
  }
  await untilQuiet();
  return spokenSince(from);
}

/** Playwright's own way sends the file itself, which fails from about 30 MB on; the browser can read it from the disk. */
async function answerChooser(page, path) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Page.enable');
  await devtools.send('Page.setInterceptFileChooserDialog', { enabled: true });
  devtools.once('Page.fileChooserOpened', ({ backendNodeId }) =>
    devtools.send('DOM.setFileInputFiles', { files: [resolve(path)], backendNodeId }),
  );
}

function spokenSince(from) {
  const text = readFileSync(log).subarray(from).toString();
  // What is read from a text may end with its line break.
  const spoken = text.matchAll(/SPEECH OUTPUT: '([\s\S]*?)' *(?:\{.*)?$/gm);
  return [...spoken].flatMap(([, words]) => words.trim() || []);
}

/** Waits until Orca has had nothing to do for a while, or for ten seconds where something on the page always changes. */
async function untilQuiet() {
  await sleep(1500);
  const end = Date.now() + 10_000;
  for (let size = -1; size !== statSync(log).size && Date.now() < end; await sleep(1000)) size = statSync(log).size;
}

async function until(isTrue, trouble) {
  for (let tries = 0; !isTrue(); tries += 1) {
    if (tries > 120) throw new Error(trouble);
    await sleep(500);
  }
}
