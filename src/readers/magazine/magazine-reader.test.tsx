/*
 * Runs the magazine reader in a real browser, since scrolling, layout and history can't be judged
 * without one. Before each test the history is set to its start and page 37 is stored, so a reader
 * opens in the middle and has room both ways. The tests then compare what is seen with the page
 * that was stored.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import '../../ui/styles/index.css';
import type { Locale } from '../../base/languages';
import { LocaleProvider } from '../../shell/language/locale';
import { readMagazinePage, storeMagazinePage } from '../../shell/magazine-page';
import { rest, startAt } from '../../testing/history-steps';
import { show } from '../../testing/show';
import type { MagazineReaderProps } from '../reader-props';
import { MagazineReader } from './magazine-reader';

beforeEach(async () => {
  await startAt();
  storeMagazinePage(37);
});

/**
 * These mocks are shared by the tests, so one that counts calls has to clear them first.
 */
const ways = { onOrder: vi.fn(), onHome: vi.fn(), onSchedule: vi.fn(), onClose: vi.fn() };

function read(props: Partial<MagazineReaderProps> = {}, locale: Locale = 'de'): HTMLElement {
  const { place } = show(
    <LocaleProvider initial={locale}>
      <MagazineReader {...ways} {...props} />
    </LocaleProvider>,
  );
  return place.querySelector('dialog')!;
}

/** The page whose top lies at the top of the strip. */
function pageAtTop(reader: HTMLElement): string | undefined {
  // Positions can be fractions of a pixel after scrolling, hence a tolerance of 1.5 pixels instead
  // of equality.
  const top = reader.querySelector('.strip')!.getBoundingClientRect().top;
  const pages = [...reader.querySelectorAll<HTMLElement>('[data-sittra-page]')];
  return pages.find((leaf) => Math.abs(leaf.getBoundingClientRect().top - top) < 1.5)?.dataset.sittraPage;
}

test('the page stays while one comes nearer, and only pages near the view hold a picture', async () => {
  const reader = read();
  // Each round checks before it clicks, so the first one covers the width the reader opened with.
  for (const stage of ['Größer lesen', 'Nahansicht', 'Lesestreifen']) {
    await vi.waitFor(() => expect(pageAtTop(reader)).toBe('37'));
    expect(reader.querySelectorAll('img[src]').length).toBeLessThan(8);
    await page.getByRole('button', { name: stage, exact: true }).click();
  }
  await page.getByRole('button', { name: 'Blättern' }).click();
  await expect.element(page.getByAltText('Seite 37 / 80')).toBeVisible();
  expect(readMagazinePage()).toBe(37);
});

test('the page stays while the phone is turned', async () => {
  // Registered before anything can fail, so the tests that follow get the upright size back in any
  // case.
  onTestFinished(() => page.viewport(412, 900));
  const reader = read({ initialStage: 1 });
  await vi.waitFor(() => expect(pageAtTop(reader)).toBe('37'));
  for (const [width, height] of [
    [900, 412],
    [412, 900],
  ] as const) {
    await page.viewport(width, height);
    await vi.waitFor(() => expect(pageAtTop(reader)).toBe('37'));
    // Turning can make the browser scroll by itself. The stored page shows that this wasn't taken
    // for reading on.
    expect(readMagazinePage()).toBe(37);
  }
});

test('scrolling goes on to other pages, up to the last', async () => {
  const reader = read();
  await vi.waitFor(() => expect(pageAtTop(reader)).toBe('37'));
  // Far more than the strip's height; the browser stops at the end.
  reader.querySelector('.strip')!.scrollTop = 1e6;
  await vi.waitFor(() => expect(readMagazinePage()).toBe(80));
});

test.each<[Locale, string]>([
  ['de', '38 / 80'],
  ['ar', '36 / 80'],
])('a swipe to the left turns a page, in Arabic back (%s)', async (locale, expected) => {
  // 7 lies beyond the last stage and is clamped to it, which turns single pages.
  const reader = read({ initialStage: 7 }, locale);
  const turner = reader.querySelector('.turner')!;
  const swipe = (pixels: number) => {
    // `button` defaults to 0 and `clientY` to 0, so the press is accepted and the movement is
    // purely horizontal.
    const at = (type: string, clientX: number) =>
      turner.dispatchEvent(
        new PointerEvent(type, { bubbles: true, isPrimary: true, pointerId: 1, pointerType: 'touch', clientX }),
      );
    at('pointerdown', 300);
    at('pointerup', 300 + pixels);
  };
  // The browser knows no active pointer for events made by script, and the real method would throw
  // for them.
  Element.prototype.setPointerCapture = () => {};
  // 48 pixels are still too few to turn a page; 49 are enough.
  swipe(-48);
  await expect.element(page.getByText('37 / 80')).toBeVisible();
  swipe(-49);
  await expect.element(page.getByText(expected)).toBeVisible();
  expect(`${readMagazinePage()} / 80`).toBe(expected);

  // An enlarged page is panned, not turned, so even 90 pixels leave the number as it was.
  await page.getByRole('button', { name: locale === 'de' ? 'Leseseite vergrößern' : 'تكبير الصفحة' }).click();
  swipe(-90);
  await expect.element(page.getByText(expected)).toBeVisible();
  // The document outlives the test, and a direction left from Arabic would affect the next one.
  document.documentElement.dir = 'ltr';
});

test('what is not filed yet is filed at once, and a failure is told', async () => {
  // Rejects a single time, so the second click goes through.
  ways.onOrder.mockRejectedValueOnce(new Error('limit'));
  read({ collected: false });
  const save = page.getByRole('button', { name: 'Sittra hinterlegen' });
  await save.click();
  await expect.element(page.getByText('Bitte erneut versuchen.')).toBeVisible();
  await save.click();
  await expect.element(page.getByText('Hinterlegt')).toBeVisible();
});

test('Escape closes the menu, then the reader, and a date is handed over in UTC', async () => {
  ways.onClose.mockClear();
  read({ collected: true });
  const save = page.getByRole('button', { name: 'Sittra hinterlegen' });
  await save.click();
  await page.getByRole('menuitem', { name: 'Terminieren' }).click();
  await rest();
  // The dialog's title and its field use the same text; the last match is the field.
  await page.getByLabelText('In der Zeitlinie planen').last().fill('2027-03-09T08:15');
  await page.getByRole('button', { name: 'Speichern' }).click();
  // The expected time is built from local parts, where month 2 is March, so the test holds in any
  // time zone.
  await vi.waitFor(() => expect(ways.onSchedule).toHaveBeenCalledWith(new Date(2027, 2, 9, 8, 15).toISOString()));
  await rest();

  await save.click();
  await expect.element(page.getByRole('menuitem', { name: 'Korvo Home' })).toBeVisible();
  // The first Escape may close the menu alone; the reader has to wait for the second.
  await userEvent.keyboard('{Escape}');
  await expect.element(page.getByRole('menuitem', { name: 'Korvo Home' })).not.toBeInTheDocument();
  expect(ways.onClose).not.toHaveBeenCalled();
  await rest();
  await userEvent.keyboard('{Escape}');
  expect(ways.onClose).toHaveBeenCalledOnce();
});
