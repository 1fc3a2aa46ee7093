import { useState } from 'react';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import '../../../ui/styles/index.css';
import { boardOf, element } from '../../../testing/boards';
import { show } from '../../../testing/show';
import { InlineSearch } from './inline-search';

test('appointments of the same name are told apart by their days', async () => {
  const appointment = (id: string, start: string, body = '') => element(id, { text: 'Zahnarzt', start, body });
  const root = boardOf('root', [appointment('check-up', '2024-02-06'), appointment('filling', '2024-03-12', 'Links')]);
  show(<InlineSearch root={root} query="Zahnarzt" onQuery={() => {}} onOpen={() => {}} />);
  await expect.element(page.getByRole('list')).toHaveTextContent('Zahnarzt6. Feb. 2024');
  await expect.element(page.getByRole('list')).toHaveTextContent('Zahnarzt12. März 2024 · Links');
});

const garden = boardOf(
  'root',
  Array.from({ length: 40 }, (_, at) => element(`note-${at}`, { text: `Garten und Küche ${at}` })),
);

function GardenSearch() {
  const [query, setQuery] = useState('Garten');
  return <InlineSearch root={garden} query={query} onQuery={setQuery} onOpen={() => {}} />;
}

test('another search begins with its first hit, however far the last one was scrolled', async () => {
  const { place } = show(<GardenSearch />);
  await expect.element(page.getByRole('list')).toHaveTextContent('Garten und Küche 1');
  const hits = place.querySelector('ul')!;
  hits.style.height = '200px';
  hits.scrollTop = 900;
  expect(hits.scrollTop).toBeGreaterThan(0);
  await page.getByRole('searchbox').fill('Küche');
  await expect.poll(() => hits.scrollTop).toBe(0);
});

test('nothing is called missing before the search has looked for it', async () => {
  const { place } = show(<GardenSearch />);
  const said = new Set<string | null>();
  const statuses = new MutationObserver(() => {
    for (const { textContent } of place.querySelectorAll('[role="status"]')) said.add(textContent);
  });
  statuses.observe(place, { childList: true, subtree: true });
  for (const text of ['', 'Küche']) await page.getByRole('searchbox').fill(text);
  await expect.element(page.getByRole('list')).toHaveTextContent('Garten und Küche 1');
  expect([...said]).toEqual([]);
  await page.getByRole('searchbox').fill('Keller');
  await expect.poll(() => said.size).toBe(1);
});
