import { mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { needBrowser } from '../../platform/commands/browser.mjs';
import { installPackages, ROOT } from '../../platform/commands/tools.mjs';
import { SCREENS, SCREENS_WITH_ACCOUNT } from './screens.mjs';

/**
 * What the scripts of this folder share: they open the screens of the app one after the other, filled as after two months
 * of use, and take the same options:
 *
 *   [--lang ar] [--dark] [--wide | --width 320] [--letters 200] [--only 'Finanzen|Uhr']
 *
 * `--year` fills them as after a whole year, for what gets buried under the past; `--lang ar` makes that year an Arabic one.
 * `--forced` uses the colours of a contrast theme of Windows, with `--dark` those of a dark one. `--width 900 --height 412`
 * is a phone on its side, `--width 820 --height 1180` a tablet, and `--width 1180 --height 820` that one on its side.
 * `--address http://127.0.0.1:…/` takes an app that is running instead of a new build, `--engine webkit` or
 * `--engine firefox` another browser.
 */
const text = { type: 'string' };
const flag = { type: 'boolean' };
const { values: options } = parseArgs({
  options: {
    lang: text, dark: flag, forced: flag, year: flag, wide: flag, width: text, height: text, letters: text, only: text, address: text, engine: text,
  },
});
const { lang = 'de', letters = '100', engine = '' } = options;
const { width = options.wide ? 1280 : 412, height = options.wide ? 800 : 900 } = options;
export const viewport = { width: Number(width), height: Number(height) };
const looks = ['year', 'dark', 'forced'].filter((look) => options[look]);
const name = [width, options.height, lang, ...looks, letters === '100' ? '' : letters, engine].filter(Boolean);
const LANGUAGES = ['de', 'en', 'fr', 'ar', 'tr', 'es'];

installPackages();
const executablePath = needBrowser();
const { runnerImport } = await import('vite');
const playwright = await import('@playwright/test');
const load = async (file) => (await runnerImport(join(ROOT, file))).module;
let address;
let page;
let translate;
let settings;
const requests = new Set();

/** A folder in `.cache/` for what a script finds with these options. */
export function folderFor(subject) {
  const folder = join(ROOT, '.cache', subject, name.join('-'));
  if (!options.only) rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  return folder;
}

/**
 * Calls `visit(page, title, picture, openers)` for each screen, as soon as it rests. `openers` are the names of all that was
 * pressed on the way there.
 */
export async function visitScreens(visit) {
  const app = options.address
    ? { address: options.address, close() {} }
    : await (await load('platform/server/serve-test-build.ts')).serveTestBuild();
  address = app.address;
  const browser = await launch();
  const context = await browser.newContext({ viewport, locale: 'de-DE', hasTouch: !options.wide });
  // The pages stay light in a dark contrast theme, as people have them who never chose a colour.
  await context.addInitScript(prepare, { letters: engine && letters, dark: options.dark && !options.forced });
  page = await context.newPage();
  if (options.forced) await page.emulateMedia({ forcedColors: 'active', colorScheme: options.dark ? 'dark' : 'light' });
  page.setDefaultTimeout(15_000);
  // WebKit's driver doesn't tell them.
  if (engine !== 'webkit') page.on('request', (request) => requests.add(request));
  for (const end of ['requestfinished', 'requestfailed']) page.on(end, (request) => requests.delete(request));
  await bringProject();
  await bringFiles();
  translate = translator();
  settings = await page.evaluate(() => ({ ...localStorage }));
  await visitAll(SCREENS);
  if (SCREENS_WITH_ACCOUNT.some(isWanted)) {
    const { bringPeople } = await import('./people.mjs');
    await bringPeople(browser, context, address);
    await visitAll(SCREENS_WITH_ACCOUNT);
  }
  await browser.close();
  await app.close();

  async function visitAll(screens) {
    for (const [title, place, ...steps] of screens.filter(isWanted)) {
      const fault = await open(place, steps);
      console.log(fault ? `${title}: ${fault}` : title);
      const openers = steps.flatMap((step) => translate(step.menu ?? step));
      await visit(page, title, await pictureAtRest(), openers);
    }
  }
}

/** A browser in which a script can print what it has found. */
export function launchPrinter() {
  return playwright.chromium.launch({ executablePath });
}

async function launch() {
  // As set in the browser: style sheets that ask for the width of the window in letters see it, too.
  const args = [`--blink-settings=defaultFontSize=${(16 * letters) / 100}`];
  if (!engine) return playwright.chromium.launch({ executablePath, args });
  const { browserName, launchOptions } = (await load('e2e/engines/engine-project.ts')).engineProject(engine).use;
  return playwright[browserName].launch(launchOptions);
}

/** Before the page's own scripts. */
function prepare({ letters, dark }) {
  addEventListener('DOMContentLoaded', () => {
    if (letters) document.documentElement.style.fontSize = `${letters}%`;
  });
  if (!dark) return;
  const { getItem } = Storage.prototype;
  Storage.prototype.getItem = function (key) {
    return /^korvo_functional_view:.*:color:/.test(key) ? '#121813' : getItem.call(this, key);
  };
}

async function bringProject() {
  const today = new Date().toISOString().slice(0, 10);
  const project = options.year
    ? (await load('bench/projects/year-project.ts')).yearProject(today, { language: lang === 'ar' ? 'ar' : 'de' })
    : (await load('bench/projects/lived-project.ts')).livedProject(today);
  await page.goto(`${address}?map=order`);
  const buffer = Buffer.from(JSON.stringify(project));
  await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
  await page.getByRole('button', { name: 'Projekte' }).click();
  await page.getByLabel('Geöffnet').waitFor();
  const file = { name: 'projekt.json', mimeType: 'application/json', buffer };
  await page.locator('input[type=file]').first().setInputFiles(file);
  await page.getByText(`Geöffnet · ${project.title}`).waitFor();
  await page.waitForTimeout(2000);
}

/** Invoices, and pictures of the app as photos. */
async function bringFiles() {
  const papers = ['rechnung.pdf', 'fatura.pdf', 'invoice.pdf'].map((file) => join(ROOT, 'src/testing/papers', file));
  const photos = [];
  for (const [file, name] of [
    ['public/projects/zanto.webp', 'Wiese am Kanal'],
    ['public/projects/order.webp', 'IMG_20261228_231407'],
    ['public/projects/sittra.webp', 'Lisa Geburtstag'],
    ['public/projects/systems.webp', 'Screenshot_Kündigung_Entwurf'],
  ]) {
    photos.push({ name: `${name}.webp`, mimeType: 'image/webp', buffer: readFileSync(join(ROOT, file)) });
  }
  for (const [view, files] of [['upload-documents', papers], ['upload-media', photos]]) {
    await page.goto(`${address}?map=${view}`);
    const saved = nextSave();
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: /hochladen/ }).click();
    await (await chooser).setFiles(files);
    await saved;
  }
}

function nextSave() {
  return page.evaluate(() => new Promise((done) => addEventListener('ruv-project-saved', () => done(), { once: true })));
}

/**
 * Finds the name of a button in the language of the pictures: texts always stand in the order of the languages. Some words
 * have several translations, and names that the person has given have none, so it returns all that it may be called.
 */
function translator() {
  const string = String.raw`'((?:[^'\\]|\\.)*)'`;
  const six = new RegExp(Array(6).fill(string).join(String.raw`,\s*`), 'g');
  const texts = new Map();
  const files = ['src', 'platform'].flatMap((folder) =>
    readdirSync(join(ROOT, folder), { recursive: true }).map((file) => join(ROOT, folder, file)),
  );
  for (const file of files.filter((file) => /\.tsx?$/.test(file))) {
    for (const [, ...forms] of readFileSync(file, 'utf8').matchAll(six)) {
      texts.set(forms[0], [...(texts.get(forms[0]) ?? []), forms[LANGUAGES.indexOf(lang)]]);
    }
  }
  return (name) => {
    // As in "Öffnen · Reisen", where only the first part is the app's.
    const [word, ...rest] = name.split(' · ');
    return [name, ...(texts.get(word) ?? []).map((form) => [form, ...rest].join(' · '))];
  };
}

function isWanted([title]) {
  return new RegExp(options.only ?? '').test(title);
}

/** Returns what went wrong. */
async function open(place, steps) {
  await forgetLastScreen();
  try {
    await page.goto(`${address}${place}${place.includes('?') ? '&' : '?'}lang=${lang}`);
    for (const step of steps) {
      if (step.menu) await press(step.menu, { button: 'right' });
      else await press(step);
    }
  } catch (error) {
    return error.message.split('\n')[0];
  }
}

/** Waits until nothing loads any more and the page looks the same for a second. */
async function pictureAtRest() {
  let picture = await page.screenshot({ type: 'jpeg', quality: 80 });
  for (let turn = 0, same = 0; turn < 40 && same < 3; turn++) {
    await page.waitForTimeout(300);
    const last = picture;
    picture = await page.screenshot({ type: 'jpeg', quality: 80 });
    const isLoading = requests.size > 0 || (await page.locator('.k-loading, [aria-busy=true]').count()) > 0;
    same = isLoading || !picture.equals(last) ? 0 : same + 1;
  }
  return picture;
}

/** Else the app would open what the last picture shows. A picture of the app has its storage, but none of its scripts. */
async function forgetLastScreen() {
  await page.goto(`${address}plexa/korvo-ruv-icon.png`);
  await page.evaluate((before) => {
    sessionStorage.clear();
    localStorage.clear();
    Object.assign(localStorage, before);
  }, settings);
}

/** Presses what has exactly this name, else what contains it. Long lists show it only after scrolling. */
async function press(word, options = {}) {
  const names = translate(word).map((name) => name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'));
  const named = (pattern) => {
    const name = new RegExp(pattern, 'i');
    const roles = ['button', 'menuitem', 'link'].map((role) => page.getByRole(role, { name }));
    const found = roles.reduce((all, one) => all.or(one)).filter({ visible: true });
    // What covers a page comes last. Only things on the page itself have a menu, not those in the dock.
    return options.button === 'right' ? found.and(page.locator(':not(nav *)')).first() : found.last();
  };
  const [whole, part] = [named(`^(${names.join('|')})$`), named(names.join('|'))];
  for (let turn = 0; turn < 20 && !(await part.count()); turn++) {
    await page.waitForTimeout(400);
    if (turn <= 8) continue;
    await page.mouse.move(viewport.width / 2, viewport.height / 2);
    await page.mouse.wheel(0, viewport.height);
  }
  await ((await whole.count()) ? whole : part).click({ timeout: 5000, ...options });
}
