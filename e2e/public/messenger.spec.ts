import { expect, type Page, test } from '@playwright/test';
import { pasteText } from '../paste-text';
import { acceptTerms, openBrowser, signIn, signUp } from '../people';
import { photos } from '../photos';
import { button } from '../steps.ts';

async function publishLine(page: Page, title: string): Promise<void> {
  await page.goto('/mein-element?lang=de');
  await page.locator('input[name=title]').fill(title);
  await page.locator('input[name=accept]').check();
  await page.locator('input[name=age16]').check();
  await button(page, 'Veröffentlichen').click();
}

/** Opens the form for a new section of the line. */
const addSection = (page: Page) => page.getByRole('link', { name: 'Neuer Abschnitt' }).click();

/** Some browsers stay on the page then, others show their own. */
async function sendInVain(page: Page): Promise<void> {
  const failure = page.waitForEvent('requestfailed');
  await button(page, 'Veröffentlichen').click();
  await failure;
}

/** The texts and headings of the published sections. */
const sections = (page: Page) => page.locator('.sections').locator('h3, .written');

test('an author publishes a line, and a reader collects it and writes to them', async ({ page: ada, browser }) => {
  test.slow();
  const title = `Vögel am Haus ${Date.now()}`;
  await signUp(ada, 'Ada');
  await publishLine(ada, title);

  const tom = await openBrowser(browser);
  await signUp(tom, 'Tom');
  await tom.goto('/plexa/app?map=public-lines&lang=de');
  await tom.locator('[data-foundation-trigger]').filter({ hasText: title }).click();
  const reader = tom.getByRole('article', { name: title });
  await button(reader, 'Sammeln').click();
  await expect(button(reader, 'Gesammelt')).toBeVisible();

  await button(reader, 'Kontakt').click();
  await button(reader, 'Kontakt anfragen').click();
  await acceptTerms(reader);
  await button(reader, 'Kontakt anfragen').click();
  await expect(reader.getByRole('status')).toHaveText('Anfrage gesendet');
  // The button that was pressed has gone.
  await expect(reader.getByRole('group', { name: 'Kontakt' })).toBeFocused();
  // The panel is open again after a reload, and one step back closes only it.
  await tom.reload();
  await expect(reader.getByRole('status')).toHaveText('Anfrage gesendet');
  await tom.goBack();
  await expect(button(reader, 'Kontakt')).toBeFocused();

  await ada.goto('/plexa/app?map=line-messenger&lang=de');
  await ada.getByRole('button', { name: /Tom/ }).click();
  await button(ada, 'Annehmen').click();
  await ada.getByRole('textbox').fill('Hallo Tom');
  await button(ada, 'Senden').click();

  await button(reader, 'Kontakt').click();
  await reader.getByRole('link', { name: 'Zum Chat' }).click();
  await expect(tom.getByText('Hallo Tom')).toBeVisible();
  // A message whose answer gets lost has arrived all the same, and isn't in the field any more once it is shown.
  await tom.evaluate(() => {
    const { fetch } = window;
    window.fetch = async (...request) => {
      const answer = await fetch(...request);
      if (request[1]?.method === 'POST') throw new TypeError('lost');
      return answer;
    };
  });
  await tom.getByRole('textbox').fill('Guten Morgen');
  const sent = tom.waitForResponse((answer) => answer.request().method() === 'POST');
  await button(tom, 'Senden').click();
  await sent;
  await tom.reload();
  await expect(tom.getByRole('textbox')).toHaveValue('');
  await expect(ada.getByText('Guten Morgen')).toHaveCount(1);
  await expect(tom.getByText('Guten Morgen')).toHaveCount(1);
  // The newest message stays in sight when the keyboard of a phone takes room.
  await tom.setViewportSize({ width: 412, height: 400 });
  await expect(tom.getByText('Guten Morgen')).toBeInViewport();
  await tom.setViewportSize({ width: 412, height: 900 });

  // What is new is told until it has been read.
  await ada.goto('/mein-element?lang=de');
  await addSection(ada);
  // Nobody means to publish a heading alone, however long the key is held.
  await ada.locator('input[name=blockTitle]').fill('Der Specht');
  for (const _ of [1, 2, 3]) await ada.keyboard.down('Enter');
  await ada.keyboard.up('Enter');
  await ada.keyboard.type('Er klopft.');
  await expect(ada.locator('textarea')).toHaveValue('Er klopft.');
  await ada.keyboard.press('Control+Enter');
  await expect(ada.getByRole('link', { name: 'Neuer Abschnitt' })).toBeVisible();
  await tom.goto('/plexa/app?map=collected-lines&lang=de');
  const unread = tom.locator('.line-news [data-unread]');
  await tom.locator('.line-news summary').click();
  await unread.click();
  await expect(reader.getByRole('heading', { name: 'Der Specht' })).toBeInViewport();
  await tom.goBack();
  await expect(tom.locator('.line-news li')).toHaveCount(1);
  await expect(unread).toHaveCount(0);

  // A block ends it, until it is taken back.
  const card = tom.locator('[data-foundation-trigger^=line]').filter({ hasText: title });
  await card.click();
  tom.on('dialog', (dialog) => dialog.accept());
  await button(reader, 'Blockieren').click();
  await expect(reader).toHaveCount(0);
  await tom.goto('/messenger?lang=de');
  await expect(tom.getByText('Ada')).toHaveCount(0);
  await tom.goto('/plexa/app?map=collected-lines&lang=de');
  await tom.locator('.line-blocked summary').click();
  await button(tom, 'Freigeben').click();
  await expect(card).toBeVisible();
});

test('a page of the server says at the field what is missing, in the language of the page', async ({ page }) => {
  const alert = page.getByRole('alert');
  await page.goto('/mein-element?lang=de');
  await button(page, 'Anmelden').click();
  await expect(alert).toHaveText('Das fehlt noch.');
  await expect(page.locator('input[name=email]')).toBeFocused();
  await page.keyboard.type(`wangari-${Date.now()}`);
  await expect(alert).toHaveCount(0);
  await page.keyboard.press('Enter');
  await expect(alert).toContainText('name@example.org');
  await signIn(page, `wangari-${Date.now()}@example.org`, 'Konto anlegen');
  await page.locator('input[name=title]').fill('Bäume');
  await button(page, 'Veröffentlichen').click();
  await expect(page.locator('label', { has: page.locator('[name=accept]') }).getByRole('alert')).toBeVisible();
});

test('a form can be sent again when the browser stays on the page without a word', async ({ page }) => {
  await signUp(page, 'Lea');
  await page.clock.install();
  // As in Safari, which doesn't tell that it couldn't leave the page.
  await page.addInitScript(() => {
    HTMLFormElement.prototype.submit = () => {};
  });
  await publishLine(page, 'Moose');
  await expect(button(page, 'Wird gesendet …')).toBeVisible();
  await page.clock.fastForward('02:00');
  await expect(button(page, 'Veröffentlichen')).toBeEnabled();
});

test('a refused publication says why, though the page has scrolled to what is published', async ({ page }) => {
  await signUp(page, 'Grace');
  await publishLine(page, 'Pilze');
  await expect(page.getByText('Veröffentlicht', { exact: true })).toBeInViewport();
  await page.getByRole('link', { name: 'Bearbeiten' }).click();
  await page.locator('input[name=title]').fill('\u200b');
  await button(page, 'Veröffentlichen').click();
  await expect(page.getByRole('alert')).toHaveText('Gib der Line einen Titel.');
  await expect(page.getByRole('alert')).toBeInViewport();
});

test('what was typed for a line outlives a reload, and is published once though its answer got lost', async ({
  page,
  browserName,
}) => {
  await signUp(page, 'Mia');
  await publishLine(page, 'Garten');
  await addSection(page);
  const text = page.locator('textarea[name=text]');
  await text.fill('Zwölf Beete');
  await page.reload();
  await expect(text).toHaveValue('Zwölf Beete');
  await page.route('**/mein-element*', async (route) => {
    await route.fetch({ maxRedirects: 0 });
    await route.abort();
  });
  await sendInVain(page);
  await page.unroute('**/mein-element*');
  await page.goto('/mein-element?lang=de');
  await addSection(page);
  await expect(text).toHaveValue('Zwölf Beete');
  // Once more for the lost answer, and once for a step back after it.
  for (const _ of [1, 2]) {
    await button(page, 'Veröffentlichen').click();
    await expect(sections(page)).toHaveText(['Zwölf Beete']);
    await page.goBack();
    // Firefox doesn't fill in again what was typed, so nothing can be sent twice.
    if (browserName === 'firefox') return;
    await expect(text).toHaveValue('Zwölf Beete');
  }

  // Nor is it with a photo, which a step back may have taken out of the form.
  await text.fill('Wege');
  await page.locator('input[name=files]').setInputFiles(photos('IMG_1234.png'));
  await button(page, 'Veröffentlichen').click();
  await expect(sections(page)).toHaveText(['Zwölf Beete', 'Wege']);
  await page.goBack();
  await expect(text).toHaveValue('Wege');
  await button(page, 'Veröffentlichen').click();
  await expect(page.getByRole('alert').or(sections(page).first())).toBeVisible();
  await page.goto('/mein-element?lang=de');
  await expect(sections(page)).toHaveText(['Zwölf Beete', 'Wege']);
});

test('a half-typed section survives a failed sending and a new sign-in, and takes over a changed title', async ({
  page,
}) => {
  const email = await signUp(page, 'Ida');
  await publishLine(page, 'Garten');
  const text = page.locator('textarea[name=text]');
  await addSection(page);
  await page.locator('input[name=blockTitle]').fill('Beete');
  await button(page, 'Veröffentlichen').click();
  await expect(sections(page)).toHaveText(['Beete']);
  await addSection(page);
  await text.fill('Zwölf Wege');
  await page.route('**/mein-element*', (route) => route.abort());
  await sendInVain(page);
  await page.unroute('**/mein-element*');
  await page.context().clearCookies();
  await page.goto('/mein-element?lang=de');
  await signIn(page, email);

  await page.getByRole('link', { name: 'Bearbeiten' }).first().click();
  await page.locator('input[name=title]').fill('Hof');
  await button(page, 'Veröffentlichen').click();
  await addSection(page);
  await expect(text).toHaveValue('Zwölf Wege');
  await button(page, 'Veröffentlichen').click();
  await expect(sections(page)).toHaveText(['Beete', 'Zwölf Wege']);
  await expect(page.getByRole('heading', { name: 'Hof' })).toBeVisible();
});

test('chosen photos are still there when the server couldn’t be reached', async ({ page, browserName }) => {
  await signUp(page, 'Olga');
  await publishLine(page, 'Garten');
  await addSection(page);
  const photo = page.locator('.picked img');
  // Browsers only remember files that lie on the device.
  await page.locator('input[name=files]').setInputFiles('books/pictures/talking.jpg');
  await page.context().setOffline(true);
  await button(page, 'Veröffentlichen').click();
  await expect(page.getByRole('alert')).toContainText('Der Server antwortet gerade nicht.');
  await expect(photo).toBeVisible();
  await page.context().setOffline(false);
  if (browserName !== 'chromium') return;

  // The connection breaks while they are sent: one step back from the browser's own page is the form. Others forget the photo.
  await page.route('**/mein-element*', (route) => route.abort());
  await sendInVain(page);
  await page.unroute('**/mein-element*');
  await page.waitForURL(/^chrome-error:/);
  await page.goBack();
  await expect(photo).toBeVisible();
  await button(page, 'Veröffentlichen').click();
  await expect(page.locator('.sections img')).toHaveCount(1);
});

test('the chosen files look as they will be published, and what can’t be sent is said before', async ({ page }) => {
  await signUp(page, 'Ines');
  await page.goto('/mein-element?lang=de');
  const plan = { name: 'Beetplan.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.7') };
  const files = page.locator('input[name=files]');
  const chosen = page.locator('.picked > li');
  await files.setInputFiles(photos('IMG_1234.png'));
  await files.setInputFiles([plan, { ...plan, name: 'Notizen.txt', mimeType: 'text/plain' }]);
  await expect(chosen).toHaveText(['', 'Beetplan', 'Notizen']);
  await page.locator('input[name=title]').fill('Garten');
  await page.locator('textarea').fill(`${'Beet '.repeat(4000)}Ende`);
  await page.locator('input[name=accept]').check();
  // The Enter key ticks it, and sends nothing.
  await page.locator('input[name=age16]').press('Enter');
  await expect(page.locator('input[name=age16]')).toBeChecked();
  await button(page, 'Veröffentlichen').click();
  await expect(page.getByRole('alert')).toHaveText([/zu viel: 4$/, 'Hier gehen nur Bilder und PDFs.']);
  await page.locator('textarea').fill('Beete');
  await button(page, 'Entfernen: Notizen.txt').click();
  await expect(page.getByRole('alert')).toHaveCount(0);
  await button(page, 'Veröffentlichen').click();
  await expect(page.locator('.sections .file')).toHaveText(['Beetplan']);
  await expect(page.locator('.sections img')).toHaveCount(1);
});

test('a pasted text that is too long is reported in the messenger, too', async ({ page }) => {
  await page.goto('/messenger?lang=de');
  await expect(page.getByRole('link', { name: 'Anmelden' })).toBeVisible();
  await page.evaluate(() => {
    const field = document.createElement('textarea');
    field.maxLength = 4;
    document.body.append(field);
  });
  await pasteText(page, 'Sauerteig', page.locator('textarea'));
  await expect(page.getByText('Der Text ist zu lang für dieses Feld.')).toBeVisible();
});
