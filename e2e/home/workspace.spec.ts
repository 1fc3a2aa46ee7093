import { expect, type Page, type Route, test } from '@playwright/test';
import { pressBack } from '../press-back.ts';
import { isOn, press } from '../steps.ts';

const shown = (page: Page) => page.locator('.korvo-functional');

test('each page says where one is: in the window’s title, in its heading and as a region', async ({ page }) => {
  await page.goto('/?map=timeline');
  await expect(page).toHaveTitle(/^Order Home · /);
  await press(page, 'Meine Ordnung');
  await expect(page).toHaveTitle(/^Meine Ordnung · /);
  await expect(page.getByRole('heading', { level: 1, name: 'Meine Ordnung' })).toBeVisible();
  await expect(page.getByRole('region', { name: 'Meine Ordnung' }).first()).toBeVisible();
});

test('a new person starts with the atlas, without requests to a server', async ({ page }) => {
  const asked: string[] = [];
  page.on('request', (request) => {
    if (['fetch', 'xhr'].includes(request.resourceType())) asked.push(request.url());
  });
  await page.goto('/');
  await isOn(page, 'atlas');
  await expect(page.getByPlaceholder('Atlas durchsuchen')).toBeVisible();
  await page.waitForLoadState('networkidle');
  expect(asked).toEqual([]);
  const keys = await page.evaluate(() => Object.keys(localStorage).filter((key) => key.endsWith(':workspace-map')));
  expect(keys).toEqual([]);

  await press(page, 'Ebenen');
  await page.locator('[data-level=elements]').click();
  await isOn(page, 'home');
  await page.goto('/');
  await isOn(page, 'home');
});

test('each step back closes one thing, also after a reload', async ({ page }) => {
  await page.goto('/');
  await press(page, 'Ebenen');
  await page.locator('[data-korvo-level-overview] [data-level=elements]').click();
  await press(page, 'Gesammelte Lines');
  await isOn(page, 'collected-lines');
  await press(page, 'Ebenen');
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.reload();
  await expect(page.getByRole('dialog')).toBeVisible();

  expect(await pressBack(page)).toBe(true);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await isOn(page, 'collected-lines');
  expect(await pressBack(page)).toBe(true);
  await isOn(page, 'home');
  expect(await pressBack(page)).toBe(true);
  await isOn(page, 'atlas');
  expect(await pressBack(page)).toBe(false);
});

test('after a reload, the dock’s buttons stay in place when the works appear beside them', async ({ page }) => {
  await page.goto('/?map=elements');
  const works = page.locator('.kfw-work');
  await expect(works).toHaveCount(1);
  const places = () =>
    page.locator('.k-dock > .k-stone').evaluateAll((stones) => stones.map((stone) => stone.getBoundingClientRect().x));
  let loading: Route | undefined;
  await page.route('**/assets/list-works-*.js', (route) => {
    loading = route;
  });
  await page.reload();
  await expect.poll(() => loading).toBeDefined();
  await isOn(page, 'elements');
  const before = await places();
  await expect(works).toHaveCount(0);
  await loading!.continue();
  await expect(works).toHaveCount(1);
  expect(await places()).toEqual(before);
});

test('a dark background is visible before the app has started', async ({ page }) => {
  await page.goto('/?map=home');
  await press(page, 'Ebenenfarbe');
  await page.getByRole('radio', { name: 'Schwarz' }).click();
  const paper = () => page.evaluate(() => getComputedStyle(document.documentElement).backgroundColor);
  await expect.poll(paper).toBe('rgb(18, 24, 19)');
  await page.route(/assets\/index-.*\.js/, (route) => route.abort());
  await page.reload();
  await expect(shown(page)).toHaveCount(0);
  expect(await paper()).toBe('rgb(18, 24, 19)');
});

test('the projects open above the page, and another one shows its home', async ({ page }) => {
  await page.goto('/?map=upload-media');
  const openProjects = async () => {
    await press(page, 'Ebenen');
    await press(page, 'Projekte');
    await expect(page.getByRole('dialog', { name: 'Projekte' })).toBeVisible();
  };
  await openProjects();
  expect(await pressBack(page)).toBe(true);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await isOn(page, 'upload-media');

  await openProjects();
  await press(page, 'Neues Projekt');
  await isOn(page, 'home');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.reload();
  await isOn(page, 'home');
});

test('every page can be reached by keyboard, and the focused element is always visible', async ({ page }) => {
  await page.goto('/');
  const title = page.locator('.pull');
  await expect(title).toBeVisible();
  const focus = () =>
    page.evaluate(() => {
      const focused = document.activeElement!;
      return focused !== document.body && focused.matches(':focus-visible') && !focused.closest('[inert]');
    });
  for (let count = 0; count < 10 && !(await title.evaluate((element) => element === document.activeElement)); count++) {
    await page.keyboard.press('Tab');
    expect(await focus()).toBe(true);
  }
  for (const [key, view] of [
    ['ArrowDown', 'home'],
    ['ArrowLeft', 'collected-lines'],
    ['ArrowLeft', 'upload-documents'],
    ['ArrowLeft', 'upload-media'],
    ['ArrowUp', 'atlas'],
  ] as const) {
    await page.keyboard.press(key);
    await isOn(page, view);
    await expect.poll(focus).toBe(true);
  }
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Enter');
  await expect(page.locator('[data-level=atlas]')).toBeFocused();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await isOn(page, 'home');
  await expect.poll(focus).toBe(true);
  await page.keyboard.press('Escape');
  await isOn(page, 'atlas');
  await expect.poll(focus).toBe(true);
});

test('whoever returns from an element by keyboard goes on at its row', async ({ page }) => {
  await page.goto('/?map=timeline');
  await press(page, 'Termin');
  await page.getByLabel('Titel').fill('Zahnarzt');
  await press(page, 'Speichern');
  await expect(page.getByRole('button', { name: /^Zahnarzt/ })).toBeVisible();
  await page.goto('/?map=elements');
  const row = page.locator('[data-personal-overview-item]', { hasText: 'Zahnarzt' });
  await row.focus();
  await page.keyboard.press('Enter');
  await expect(row).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(row).toBeFocused();
});

test('phones load the narrow landscape, wide windows the one with more land', async ({ page }) => {
  const loaded: string[] = [];
  page.on('request', (request) => {
    const [, file] = /landscapes\/atlas-(.+)\.webp/.exec(request.url()) ?? [];
    if (file) loaded.push(file);
  });
  for (const [width, height, files] of [
    [412, 900, /^1672$/],
    [900, 412, /^wide-500$/],
    [1920, 1080, /^wide-/],
  ] as const) {
    await page.goto('about:blank');
    await page.setViewportSize({ width, height });
    loaded.length = 0;
    await page.goto('/?map=atlas');
    await expect
      .poll(() => page.locator('[data-landscape=atlas]').evaluate((image: HTMLImageElement) => image.complete))
      .toBe(true);
    await page.waitForLoadState('networkidle');
    expect(loaded).not.toEqual([]);
    expect(loaded.filter((file) => !files.test(file))).toEqual([]);
  }
});

for (const colorScheme of ['light', 'dark'] as const) {
  test(`with ${colorScheme} contrast colours, lines and the current place differ from their background`, async ({
    page,
  }) => {
    await page.emulateMedia({ forcedColors: 'active', colorScheme });
    await page.goto('/?map=timeline');
    const groundOf = (selector: string) =>
      page
        .locator(selector)
        .first()
        .evaluate((element) => getComputedStyle(element).backgroundColor);
    const paper = await groundOf('.korvo-functional');
    const current = await groundOf('.k-dock [aria-current="page"]');
    expect(await groundOf('.kfw-time .axis')).not.toBe(paper);
    expect(current).not.toBe(paper);
    expect(current).not.toBe(await groundOf('.k-dock button:not([aria-current])'));
    const text = await page
      .getByRole('heading', { level: 2 })
      .first()
      .evaluate((title) => getComputedStyle(title).color);
    expect([paper, text].sort()).toEqual(['rgb(0, 0, 0)', 'rgb(255, 255, 255)']);
  });
}
