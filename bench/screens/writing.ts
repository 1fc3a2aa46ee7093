/*
 * Measures typing into a chapter of a long book, once by the frames right after each letter and
 * once by the longest task until the text is stored. Both use typeLetters, which opens the
 * chapter, types the letters in turn and leaves it to the given function how one letter is
 * measured.
 */
import type { Page } from 'playwright';
import { frameTimes, longestTask } from '../frame-times';
import { FRAME, LONGEST_STALL, type Measurement, type NewPage } from '../measurement';

/**
 * Six characters with the space, and so six values for each run.
 */
const LETTERS = 'und so';
/** Less than the pause after which a text is reported. */
const UNTIL_SHOWN = 150;
/**
 * Also the pause at the end of openChapter, so that work caused by opening is over before the
 * first letter.
 */
const UNTIL_STORED = 1000;

/** Opens a long book in the editor, with the caret in the middle of a chapter. */
async function openChapter(newPage: NewPage): Promise<Page> {
  const page = await newPage();
  await page.goto('/bench/project.html');
  const book = await page.evaluate(() => window.projectPage.storeBook());
  await page.goto('/?map=elements');
  await page.getByRole('button', { name: 'Neues Element' }).first().waitFor();
  // The event reaches only listeners that are already there, which is why a button of the app is
  // awaited first.
  await page.evaluate((work) => dispatchEvent(new CustomEvent('korvo:edit-element', { detail: work })), book);
  await page.getByRole('button', { name: 'Elements', exact: true }).click();
  const chapter = page.locator('[data-editor-block]').filter({ hasText: 'Kapitel 23' });
  await chapter.getByRole('button', { name: 'Bearbeiten' }).click();
  const text = page.getByLabel('Text', { exact: true });
  await text.focus();
  await text.evaluate((field: HTMLTextAreaElement) => {
    // May end in a half: 2001 characters give 1000.5, which setSelectionRange cuts to 1000. Start
    // and end are equal, so nothing is selected and typing replaces nothing.
    const middle = field.value.length / 2;
    field.setSelectionRange(middle, middle);
  });
  await page.waitForTimeout(UNTIL_STORED);
  return page;
}

/** Types one letter after the other, and measures each. */
async function typeLetters(newPage: NewPage, measure: (page: Page, type: () => Promise<void>) => Promise<number>) {
  const page = await openChapter(newPage);
  const times: number[] = [];
  for (const letter of LETTERS) times.push(await measure(page, () => page.keyboard.type(letter)));
  return times;
}

export const WRITING_MEASUREMENTS: readonly Measurement[] = [
  {
    name: 'long book: typing, each letter',
    target: FRAME,
    run: (newPage) =>
      typeLetters(newPage, async (page, type) => {
        // The pause belongs to the measured part, since the letter may be drawn after the key
        // press has returned. The slowest frame stands for the letter.
        const frames = await frameTimes(page, async () => {
          await type();
          await page.waitForTimeout(UNTIL_SHOWN);
        });
        return Math.max(...frames);
      }),
  },
  {
    name: 'long book: storing what was typed',
    target: LONGEST_STALL,
    run: (newPage) =>
      typeLetters(newPage, (page, type) =>
        longestTask(page, async () => {
          await type();
          await page.waitForTimeout(UNTIL_STORED);
        }),
      ),
  },
];
