import { type Browser, expect, type Locator, type Page } from '@playwright/test';
import { button } from './steps.ts';

const PASSWORD = 'zwölf Zeichen lang';

/** Another person: a browser with storage of its own. */
export const openBrowser = async (browser: Browser): Promise<Page> =>
  (await browser.newContext({ viewport: { width: 412, height: 900 }, locale: 'de-DE' })).newPage();

/** Fills in the form that the page shows. */
export async function signIn(page: Page, email: string, action = 'Anmelden'): Promise<void> {
  await page.locator('input[name=email]').fill(email);
  await page.locator('input[name=password]').fill(PASSWORD);
  await button(page, action).click();
}

/** Returns the e-mail address of the new account. */
export async function signUp(page: Page, name: string): Promise<string> {
  const email = `${name.toLowerCase()}-${Date.now()}@example.org`;
  await page.goto('/konto?lang=de');
  await page.getByRole('link', { name: 'Anmelden' }).click();
  await signIn(page, email, 'Konto anlegen');
  await page.locator('input[name=name]').fill(name);
  await button(page, 'Profil anlegen').click();
  await expect(button(page, 'Speichern')).toBeVisible();
  return email;
}

export async function acceptTerms(place: Locator | Page): Promise<void> {
  await expect(button(place, 'Zustimmen')).toBeDisabled();
  await button(place, 'Ich halte mich an die Regeln.').click();
  await button(place, 'Ich bin mindestens 16 Jahre alt.').click();
  await button(place, 'Zustimmen').click();
}
