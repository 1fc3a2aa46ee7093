import { gzipSync } from 'node:zlib';
import { expect, type Page, test } from '@playwright/test';
import { hostScript } from '../../platform/host-script.ts';

test('opens without errors and requests nothing from other origins', async ({ page, baseURL }) => {
  const said: string[] = [];
  const elsewhere: string[] = [];
  page.on('console', (message) => said.push(message.text()));
  page.on('pageerror', (error) => said.push(String(error)));
  page.on('request', (request) => {
    if (!request.url().startsWith(baseURL!)) elsewhere.push(request.url());
  });
  await page.goto('/');
  await expect(page).toHaveTitle(/Korvo Ruv 5.8.7$/);
  await expect(page.locator('html[data-ruv-release="5.8.7"]')).toHaveAttribute('lang', 'de');
  await page.waitForLoadState('networkidle');
  expect(said).toEqual([]);
  expect(elsewhere).toEqual([]);
});

/** In bytes, compressed. Each kilobyte more keeps people waiting on a slow line. */
const MOST_SCRIPT = 213_000;

test('loads little script before the search field is in sight, and the rest by itself', async ({ page }) => {
  await page.addInitScript(() => {
    new MutationObserver((_, observer) => {
      if (!document.querySelector('#root form input')) return;
      observer.disconnect();
      requestAnimationFrame(() => performance.mark('search'));
    }).observe(document, { childList: true, subtree: true });
  });
  await page.goto('/');
  await page.waitForFunction(
    () =>
      performance.getEntriesByName('search').length > 0 &&
      performance.getEntriesByType('resource').some(({ name }) => /home-[^/]*\.js$/.test(name)),
  );
  const scripts = await page.evaluate(() => {
    const [inSight] = performance.getEntriesByName('search');
    const loaded = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    // The store's worker counts as "other". It runs beside the page.
    return loaded
      .filter(({ initiatorType, startTime }) => initiatorType === 'script' && startTime < inSight!.startTime)
      .map(({ name }) => name);
  });
  const files = await Promise.all(scripts.map(async (address) => (await page.request.get(address)).body()));
  const bytes = files.reduce((sum, file) => sum + gzipSync(file).length, 0);
  expect(bytes).toBeGreaterThan(100_000);
  expect(bytes).toBeLessThan(MOST_SCRIPT);
});

/** The same for all that loads by itself until the map does, in a longer pause. */
const MOST_BEFORE_MAP = 500_000;

test('loads in its first pause only what people may need next', async ({ page }) => {
  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.url()));
  const map = page.waitForRequest(/map-view-[^/]*\.js$/);
  await page.goto('/');
  const before = new Set(asked.slice(0, asked.indexOf((await map).url())));
  const scripts = await Promise.all(
    [...before]
      .filter((address) => address.endsWith('.js'))
      .map(async (address) => {
        const code = await (await page.request.get(address)).text();
        return { name: address.slice(address.lastIndexOf('/') + 1), code, size: gzipSync(code).length };
      }),
  );
  const largest = scripts
    .sort((one, other) => other.size - one.size)
    .slice(0, 3)
    .map(({ name, size }) => {
      const importers = scripts.filter(({ code }) => code.includes(`from"./${name}"`));
      return `${name} (${Math.round(size / 1000)} kB), imported by ${importers.map((file) => file.name).join(', ')}`;
    });
  const advice = `Before anybody has pressed anything, the page loads too much script: a module that loads ahead (see "loadAhead")
takes the code of later screens along. The largest files:

${largest.join('\n')}

If a small file imports one that nobody needs yet, add its module to a group in platform/build/script-groups.ts.
If one of those groups has grown, look for a new import in its modules, and load that when it's needed, with import().`;
  const sum = scripts.reduce((total, { size }) => total + size, 0);
  expect(sum, advice).toBeLessThan(MOST_BEFORE_MAP);
});

/** Keeps files from arriving until the returned function is called. */
async function holdUp(page: Page, files: RegExp): Promise<() => void> {
  let arrive = () => {};
  const arrived = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  await page.context().route(files, (route) => arrived.then(() => route.continue()));
  return arrive;
}

const APP = /assets\/index-.*\.js/;

test('what a new person writes before the app has started goes on in its own field, in the same place', async ({
  page,
}) => {
  const arrive = await holdUp(page, APP);
  await page.goto('/', { waitUntil: 'commit' });
  const field = page.getByRole('searchbox', { name: 'Atlas durchsuchen' });
  await field.click();
  await page.keyboard.type('Rect');
  await page.keyboard.press('ArrowLeft');
  const place = await field.boundingBox();

  arrive();
  const own = page.locator('#root').getByRole('searchbox');
  await expect(own).toBeFocused();
  await page.keyboard.type('h');
  await expect(own).toHaveValue('Recht');
  expect(await own.boundingBox()).toEqual(place);
  await expect(page.getByRole('searchbox')).toHaveCount(1);
});

test('a search that was sent before the app has started finds something', async ({ page }) => {
  const arrive = await holdUp(page, APP);
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByRole('searchbox').fill('Recht');
  await page.getByRole('searchbox').press('Enter');
  arrive();
  await expect(page.locator('[data-workspace-page="search"]').getByRole('searchbox')).toHaveValue('Recht');
});

test('a word that the keyboard is composing while the app starts is not broken off', async ({ page, browserName }) => {
  test.skip(browserName !== 'chromium', 'Only its driver can compose words.');
  const arrive = await holdUp(page, APP);
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByRole('searchbox').click();
  const keyboard = await page.context().newCDPSession(page);
  const compose = (text: string) =>
    keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
  await compose('にほ');
  arrive();
  await expect(page.getByRole('button', { name: 'Ebenen', exact: true })).toBeVisible();
  await compose('にほん');
  await keyboard.send('Input.insertText', { text: '日本' });
  const own = page.locator('#root').getByRole('searchbox');
  await expect(own).toHaveValue('日本');
  await expect(own).toBeFocused();
});

test('what a new person writes while the first project is being made stays', async ({ page }) => {
  const arrive = await holdUp(page, /assets\/worker-.*\.js/);
  await page.goto('/', { waitUntil: 'commit' });
  const field = page.getByRole('searchbox');
  await field.fill('Recht');
  // This press waits for the project.
  await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
  await expect(page.locator('[aria-busy="true"]')).toBeAttached();
  arrive();
  await expect(page.locator('[data-level="elements"]')).toBeVisible();
  await expect(page.locator('input[type="search"]')).toHaveValue('Recht');
});

test('the first press waits for none of the large files', async ({ page }) => {
  const large = /assets\/(home|shared|mainmap)-.*\.js/;
  await holdUp(page, large);
  const isAskedFor = page.waitForRequest(large);
  await page.goto('/');
  await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
  await page.locator('[data-level="elements"]').click();
  await expect(page.locator('.korvo-your-element')).toBeVisible();
  await isAskedFor;
});

test('runs no inline scripts and connects to no other server', async ({ page }) => {
  await page.goto('/');
  await page.evaluate(() => {
    const { dataset } = document.body;
    // Some browsers tell it later than others.
    document.addEventListener('securitypolicyviolation', ({ effectiveDirective }) => {
      dataset.refused = [dataset.refused, effectiveDirective].join(' ').trim();
    });
    const script = document.createElement('script');
    script.textContent = 'document.title = "taken over"';
    document.body.append(script);
    void fetch('https://elsewhere.example/').catch(() => {});
  });
  await expect(page.locator('body')).toHaveAttribute('data-refused', 'script-src-elem connect-src');
  await expect(page).toHaveTitle(/Korvo Ruv 5.8.7$/);
});

test('uses the language of the address, and stores the selected one', async ({ page, context }) => {
  await page.goto('/?lang=ar');
  await expect(page.locator('html[lang=ar][dir=rtl]')).toBeAttached();
  await page.getByRole('button', { name: 'المستويات', exact: true }).click();
  await page.getByRole('button', { name: 'المشاريع' }).click();
  await expect(page.locator('.language-picker')).toBeVisible();
  const entries = await page.evaluate(() => history.length);

  await page.locator('.language-picker select').selectOption('Türkçe');
  await expect(page.locator('html[lang=tr][dir=ltr]')).toBeAttached();
  expect(new URL(page.url()).searchParams.get('lang')).toBe('tr');
  expect(await context.cookies()).toMatchObject([{ name: 'korvo_lang', value: 'tr' }]);
  expect(await page.evaluate(() => history.length)).toBe(entries);

  await page.goto('/');
  await expect(page.locator('html')).toHaveAttribute('lang', 'tr');
  await page.goto('/?lang=xx');
  await expect(page.locator('html')).toHaveAttribute('lang', 'de');
});

test('shows the same workspace as a web page, and reports missing pages', async ({ page }) => {
  await page.goto('/plexa/app?lang=es');
  await expect(page.locator('html')).toHaveAttribute('lang', 'es');
  await expect(page.locator('[data-workspace-page="atlas"]')).toBeVisible();
  expect(await page.evaluate(() => window.__PLEXA_ANDROID__)).toBeUndefined();
  for (const missing of ['/missing.webp', '/missing', '/api/korvo/missing']) {
    expect((await page.request.get(missing)).status(), missing).toBe(404);
  }
});

test('the legal notice leads to the licences of all that others have made', async ({ page }) => {
  await page.goto('/impressum?lang=de');
  await page.getByRole('link', { name: 'Lizenzen' }).click();
  const licences = page.locator('body');
  for (const made of ['react-dom', 'The Vazirmatn Project Authors', 'OPENJPEG', 'LIBERATION', 'CC BY-SA 4.0']) {
    await expect(licences).toContainText(made);
  }
  const [, dictionary] = /(\S+\.txt)\s*$/.exec(await licences.innerText())!;
  expect((await page.request.get(`/${dictionary}`)).status()).toBe(200);
});

test('the web page takes what people type as the app does', async ({ page }) => {
  await page.goto('/plexa/app?map=order');
  await page.getByRole('button', { name: 'Quellen', exact: true }).click();
  await page.getByRole('textbox', { name: 'Quellenlink speichern' }).fill('example.org');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('button', { name: 'example.org Link' })).toBeVisible();
});

test('offers a restart after an error', async ({ page }) => {
  await page.goto('/pieces.html');
  await page.locator('#restart').click();
  await expect(page.locator('.vx-recovery')).toContainText('Die Ansicht braucht einen Neustart.');
  await page.getByRole('button', { name: 'Gesicherte Arbeit öffnen' }).click();
  await expect(page.locator('#restart')).toBeVisible();
});

test('works without an animation that could not be loaded', async ({ page }) => {
  await page.route('**/flight-overlay*', (route) => route.abort());
  const lost = page.waitForEvent('requestfailed', (request) => request.url().includes('flight-overlay'));
  await page.goto('/');
  await lost;
  await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
  await page.locator('[data-level="elements"]').click();
  await expect(page.locator('[data-workspace-page="home"]')).toBeVisible();
});

test('runs the script that a host provides', async ({ page }) => {
  const body = await hostScript('android');
  await page.route('**/host.js', (route) => route.fulfill({ body, contentType: 'text/javascript' }));
  await page.goto('/');
  await page.evaluate(() => window.korvoAndroid?.showInsets([0, 96, 0, 48, [], 60]));
  await expect(page.locator('html')).toHaveAttribute('style', /--korvo-cutout-top: 96px/);
});
