/*
 * Drives the whole tool in a real browser page through its German labels. One test controls the
 * order in which dictionary answers arrive, the other follows a meaning from an incomplete save to
 * its card.
 */
import { beforeEach, expect, onTestFinished, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import type { DictionaryIndex, DictionarySearchRow } from '../../shell/dictionary/data-set';
import { show } from '../../testing/show';
import { LanguageComparisonTool } from './language-comparison-tool';

// The tool opens from localStorage, so what one test leaves behind would be the starting state of
// the next.
beforeEach(() => localStorage.clear());

const field = (name: RegExp) => page.getByLabelText(name).first();

test('of two searches the last one counts, even if its answer comes first', async () => {
  const index: DictionaryIndex = {
    version: 1,
    dataset: 'de-0.2',
    sourceDump: null,
    entries: 2,
    senses: 0,
    lookupLinks: 0,
    entryChunkSize: 1024,
    branches: {},
    leaves: ['ba', 'ha'],
  };
  // In each row the second value is the word on the button and the third is the number by which
  // its entry would be loaded.
  const files: Record<string, DictionaryIndex | DictionarySearchRow[]> = {
    'index.json': index,
    'search/62-61.json.gz': [['baum', 'Baum', 1, 1]],
    'search/68-61.json.gz': [['haus', 'Haus', 2, 1]],
  };
  let answer = () => {};
  // The executor runs at once, so answer already releases the promise when the loader below is
  // set.
  const late = new Promise<void>((resolve) => {
    answer = resolve;
  });
  window.__PLEXA_DICTIONARY_LOADER__ = async (name) => {
    // Only the file for "Baum" waits. The index and the file for "Haus" are answered straight
    // away, which lets the second search overtake the first.
    if (name === 'search/62-61.json.gz') await late;
    return new TextEncoder().encode(JSON.stringify(files[name]));
  };
  // Runs after a failed test too, so the replaced loader can't reach the next one.
  onTestFinished(() => {
    window.__PLEXA_DICTIONARY_LOADER__ = undefined;
  });
  show(<LanguageComparisonTool />);
  await page.getByText('Deutsches Wörterbuch').click();
  await field(/^Wort/).fill('Baum');
  await userEvent.keyboard('{Enter}');
  await field(/^Wort/).fill('Haus');
  await userEvent.keyboard('{Enter}');
  // The newer answer has to be on the page before the older one is released, or the order under
  // test wouldn't occur.
  await expect.element(page.getByRole('button', { name: 'Haus', exact: true })).toBeVisible();
  answer();
  await expect.element(page.getByRole('button', { name: 'Baum', exact: true })).not.toBeInTheDocument();
});

test('a meaning without its text says so in the field, and an emptied title refuses nothing', async () => {
  show(<LanguageComparisonTool />);
  await field(/^Fall/).fill('');
  await page.getByRole('button', { name: 'Ausgangswort' }).click();
  // Clicking the button took the focus from the title field, and leaving it blank brings back the
  // default title.
  await expect.element(field(/^Fall/)).toHaveValue('Dictra');
  await field(/^Ausdruck/).fill('Haus');
  await page.getByRole('button', { name: 'Bedeutung speichern' }).click();
  // The refused save moves the focus to the missing text, and the typing that follows relies on
  // it, as no field is clicked.
  await expect.element(field(/^Bedeutung$/)).toHaveFocus();
  await userEvent.keyboard('Ein Gebäude');
  await page.getByRole('button', { name: 'Bedeutung speichern' }).click();
  await expect.element(page.getByRole('heading', { name: 'Haus' })).toBeVisible();
});
