import { expect, type Locator, type Page, test } from '@playwright/test';
import { acceptTerms, openBrowser, signUp } from '../people';
import { button } from '../steps.ts';

async function openMap(page: Page): Promise<void> {
  await page.goto('/?lang=de&map=order');
  await button(page, 'Ebenen').first().click();
  await button(page, 'Karte').click();
}

/** Opens the comments on the first element of a public category. */
async function openComments(page: Page): Promise<Locator> {
  await openMap(page);
  await button(page, 'Sammeln').click();
  await button(page, 'Werkstatt').click();
  await button(page, 'Leseansicht vergrößern').click();
  const comments = page.locator('.vx-public-card').first().locator('.vx-public-comments');
  await comments.locator('summary').click();
  return comments;
}

test('people comment, report and block each other', async ({ page, browser }) => {
  const comments = await openComments(page);
  await expect(comments.getByRole('link', { name: 'Anmelden' })).toBeVisible();

  // Signing in elsewhere shows when one returns.
  const account = await page.context().newPage();
  await signUp(account, 'Ada');
  await account.close();
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
  await acceptTerms(comments);
  const text = `Guter Hinweis ${Date.now()}`;
  await comments.getByRole('textbox', { name: 'Kommentare' }).fill(text);
  await button(comments, 'Kommentieren').click();
  const own = comments.locator('.vx-reply').filter({ hasText: text });
  await expect(button(own, 'Löschen')).toBeVisible();

  const other = await openBrowser(browser);
  await signUp(other, 'Tom');
  const seen = (await openComments(other)).locator('.vx-reply').filter({ hasText: text });
  await expect(seen).toContainText('Ada');
  await button(seen, 'Melden').click();
  await seen.getByRole('textbox').press('Control+Enter');
  await expect(seen.getByRole('status')).toHaveText('Die Meldung ist angekommen.');
  other.on('dialog', (dialog) => dialog.accept());
  await button(seen, 'Blockieren').click();
  await expect(seen).toHaveCount(0);
  await other.context().close();
});

test('a public map is published, and a stranger finds and takes it', async ({ page, browser }) => {
  await signUp(page, 'Grace');
  await openMap(page);
  await button(page, 'Gestalten').first().click();
  await button(page, 'Öffentliche Seite').click();
  const name = `Erdbeeren ${Date.now()}`;
  await button(page, 'Element hinzufügen').click();
  await page.getByRole('button', { name: 'Beitrag Gedanke' }).click();
  await page.getByRole('dialog').getByRole('textbox').first().fill(name);
  await page.keyboard.press('Enter');
  await button(page, 'Weitere Werkzeuge').click();
  await button(page, 'Öffentlich teilen').click();
  const panel = page.locator('.vx-public-map');
  await expect(panel.getByRole('listitem')).toHaveText([name]);
  await acceptTerms(panel);
  await button(panel, 'Veröffentlichen').click();
  await expect(panel.getByRole('link', { name: 'Öffentlich ↗' })).toHaveAttribute('href', /\/p\//);

  const stranger = await openBrowser(browser);
  await stranger.goto('/?lang=de&map=shared');
  const post = stranger.locator('.k-row').filter({ hasText: 'Grace' }).first();
  await expect(post).toBeVisible();
  await post.getByRole('button').click();
  await expect(stranger.locator('[data-workspace-page="elements"]')).toContainText('My Order');
  await stranger.context().close();
});

test('a project has a page of its own, and a wrong address leads back to the workspace', async ({ page }) => {
  await page.goto('/projekte/nelu?lang=de');
  await expect(page.getByRole('heading', { name: 'Nelu', level: 1 })).toBeVisible();
  await expect(page.getByRole('link', { name: 'Grundlagen', exact: true })).toHaveAttribute('aria-current', 'location');
  const reel = page.getByRole('region', { name: 'Nelu · Reels' });
  await reel.focus();
  await page.keyboard.press('ArrowRight');
  await expect(reel.getByRole('img').last()).toBeInViewport({ ratio: 0.3 });
  const pictures = page.locator('.project-website img');
  await expect(pictures).toHaveCount(3);
  for (const picture of await pictures.all()) {
    await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
  }

  const wrong = '/projekte/nichts?lang=de';
  expect((await page.request.get(wrong)).status()).toBe(404);
  await page.goto(wrong);
  await page.getByRole('link', { name: 'Zum Arbeitsraum' }).click();
  await expect(page.locator('.korvo-functional')).toBeVisible();
});
