import { useState } from 'react';
import { expect, onTestFinished, test } from 'vitest';
import { page } from 'vitest/browser';
import { show } from '../../../testing/show';
import { TagPicker } from './tag-picker';

const FILES: Readonly<Record<string, unknown>> = {
  'index.json': { entries: 1, entryChunkSize: 1024, branches: {}, leaves: ['ba'] },
  'search/62-61.json.gz': [['baum', 'Baum', 1, 1]],
  'entries/0.json.gz': [[1, 'Baum', 'noun', [['Eine hohe Pflanze']]]],
};

function Tags() {
  const [tags, setTags] = useState('Garten');
  return (
    <>
      <output>{tags}</output>
      <TagPicker value={tags} onChange={setTags} />
    </>
  );
}

test('a word that loads slowly is added to the tags that were chosen meanwhile', async () => {
  let answer = () => {};
  const late = new Promise<void>((resolve) => {
    answer = resolve;
  });
  window.__PLEXA_DICTIONARY_LOADER__ = async (name) => {
    if (name.startsWith('entries')) await late;
    return new TextEncoder().encode(JSON.stringify(FILES[name]));
  };
  onTestFinished(() => {
    window.__PLEXA_DICTIONARY_LOADER__ = undefined;
  });
  show(<Tags />);
  await page.getByText(/^Zuordnung/).click();
  const search = page.getByRole('searchbox');
  await search.fill('Baum');
  await page.getByRole('button', { name: 'Baum', exact: true }).click();
  await search.fill('');
  const concept = page.getByRole('button').last();
  const name = concept.element().textContent!;
  await concept.click();
  await search.fill('Wiese');
  answer();
  await expect.element(page.getByRole('status').first()).toHaveTextContent(`Garten, ${name}, Baum`);
  await expect.element(search).toHaveValue('Wiese');
});
