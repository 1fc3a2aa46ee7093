import { expect, test } from '@playwright/test';
import { button, isOn, isSaved } from '../steps.ts';

test('a hit stays open after a reload, and steps back lead to its tile', async ({ page }) => {
  await page.goto('/?map=packages');
  await button(page, 'Juvra').click();
  await expect(page.locator('[data-atlas-detail] .rail > *')).toHaveCount(5);
  await button(page, 'Next element').click();
  await button(page, 'Next element').click();
  await button(page, 'Zivilrecht').click();
  await page.reload();
  await expect(page.getByRole('dialog', { name: 'Zivilrecht' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog', { name: 'Juvra' })).toBeVisible();
  await page.goBack();
  await expect(button(page, 'Juvra')).toBeFocused();
});

test('a new search begins at its top, not where the last one was scrolled to', async ({ page }) => {
  await page.setViewportSize({ width: 412, height: 500 });
  await page.goto('/?map=search&q=der');
  const results = page.locator('.korvo-map-page[data-map="search"]');
  const top = () => results.evaluate(({ scrollTop }) => scrollTop);
  const scroll = () =>
    expect(async () => {
      await results.hover();
      await page.mouse.wheel(0, 250);
      await expect.poll(top, { timeout: 2000 }).toBeGreaterThan(150);
    }).toPass();
  await scroll();
  await page.getByRole('searchbox').fill('ein');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/q=ein/);
  await expect.poll(top).toBe(0);
  // There is as much to see.
  await scroll();
});

test('an entry that is taken twice is one element', async ({ page }) => {
  const own = page.locator('[data-personal-overview-item]').filter({ hasText: 'Juvra' });
  for (const _ of [1, 2]) {
    await page.goto('/?map=packages');
    await button(page, 'Juvra').click();
    await button(page, 'Zu Meine Elemente hinzufügen').click();
    await isOn(page, 'elements');
    await expect(own).toHaveCount(1);
    await isSaved(page);
  }
});

test('chosen categories appear in other tabs at once', async ({ page, context }) => {
  await page.goto('/?map=categories');
  // Before that, other tabs know nothing of a new project.
  await isSaved(page);
  const other = await context.newPage();
  await other.goto('/?map=categories');
  await expect(button(other, 'Kategorie hinzufügen')).toBeVisible();
  await button(page, 'Kategorie hinzufügen').click();
  await button(page, 'Ordnung').click();
  await expect(button(other, 'Ordnung')).toBeVisible();
});

test('the front page unfolds out of its tile, and leads into the app from its own address', async ({ page }) => {
  await page.goto('/?map=elements');
  const tile = page.locator('[data-personal-overview-item]').filter({ hasText: 'Korvo Ruv' });
  await tile.click();
  const front = page.getByRole('dialog', { name: 'Korvo Ruv' });
  await expect(front).toBeVisible();
  await page.goBack();
  await expect(front).toHaveCount(0);
  await expect(tile).toBeFocused();

  await page.goto('/start');
  await page.getByRole('link', { name: 'Korvo Ruv betreten' }).click();
  await isOn(page, 'atlas');
  await page.goBack();
  // The step loads the page anew, and its front may still be on top of the app until then.
  await expect(page.locator('.korvo-functional')).toHaveCount(0);
  await expect(page.getByRole('link', { name: 'Korvo Ruv betreten' })).toBeVisible();
  await page.goForward();
  await isOn(page, 'atlas');
  await page.reload();
  await isOn(page, 'atlas');
  await page.goBack();
  await expect(page.getByRole('link', { name: 'Korvo Ruv betreten' })).toBeVisible();
});

test('an address with a packet opens its table and forgets the packet', async ({ page }) => {
  await page.goto('/plexa/app?packet=stein-und-weg');
  await isOn(page, 'work-table');
  expect(new URL(page.url()).searchParams.has('packet')).toBe(false);
});
