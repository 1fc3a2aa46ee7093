import { fileURLToPath } from 'node:url';
import { needBrowser } from '../platform/commands/browser.mjs';
import { installPackages, ROOT } from '../platform/commands/tools.mjs';

/** Takes the pictures of the app for the README, out of a fresh build: node art/screens.mjs */
installPackages();
const executablePath = needBrowser();
const { runnerImport } = await import('vite');
const { chromium } = await import('playwright');
const { module } = await runnerImport(`${ROOT}platform/server/serve-test-build.ts`);
const { address, close } = await module.serveTestBuild();
const browser = await chromium.launch({ executablePath });
const page = await browser.newPage({
  viewport: { width: 412, height: 900 },
  deviceScaleFactor: 1.5,
  locale: 'de-DE',
  hasTouch: true,
});

const tap = (name) => page.getByRole('button', { name, exact: true }).last().tap();
const take = async (name) => {
  // Until pictures are there, and movements and notices are over
  await page.waitForTimeout(7000);
  await page.screenshot({ path: fileURLToPath(new URL(`screens/${name}.jpg`, import.meta.url)), quality: 78 });
};

await page.goto(address);
await tap('Elementkategorie');
await tap('Stein und Weg');
await take('atlas');
await tap('In Order öffnen · Stein und Weg');
await page.locator('[data-workspace-page="work-table"]').waitFor();
await page.goto(`${address}?map=elements`);
await take('elements');

await page.goto(`${address}?map=order`);
await page.locator('input[type=file]').first().setInputFiles(`${ROOT}e2e/fixtures/wohnung.json`);
await tap('Meine Ordnung');
await page.getByRole('button', { name: 'Wohnung', exact: true }).first().click({ button: 'right' });
await page.getByRole('menuitem', { name: 'Als Karte öffnen' }).tap();
await take('map');

await browser.close();
await close();
