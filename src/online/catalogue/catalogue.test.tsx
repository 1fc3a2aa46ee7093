import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import '../../ui/styles/index.css';
import { SITE_ORIGIN } from '../../content/settings';
import type { CatalogueEntry } from '../../model/public-map/catalogue-entry';
import { show } from '../../testing/show';
import { PublicCard } from './public-card';
import { PublicCatalogueList } from './public-catalogue-list';

const FILTER_KEY = 'korvo_public_catalogue_filters_v1';
const entry = (id: string, fields: Partial<CatalogueEntry> = {}): CatalogueEntry => ({
  id,
  title: id,
  body: '',
  source: '',
  ...fields,
});
const nothing = () => {};

beforeEach(() => localStorage.clear());

function list(rootId: string) {
  const children = [entry('Eiche', { topics: ['natur'] }), entry('Geige', { topics: ['kunst'] })];
  const order = entry(rootId, { contentType: 'category', children });
  const props = { order, roots: [order], entries: [order, ...children], onOpen: nothing };
  return show(<PublicCatalogueList {...props} onBack={nothing} onOrganize={nothing} />);
}
const rows = (place: HTMLElement) =>
  [...place.querySelectorAll<HTMLElement>('[data-public-id]')].map((row) => row.dataset.publicId);

test('the list goes on from the entry that was open', async () => {
  const children = Array.from({ length: 60 }, (_, at) => entry(`Blatt ${at}`));
  const order = entry('public-order-natur', { contentType: 'category', children });
  const props = { order, roots: [order], entries: children, onOpen: nothing, onBack: nothing, onOrganize: nothing };
  show(<PublicCatalogueList {...props} cameFrom="Blatt 40" />);
  await expect.element(page.getByRole('button', { name: 'Blatt 40' })).toHaveFocus();
});

const STORED = JSON.stringify({ topics: ['kunst', 'nothing'], types: [], query: '' });

test('a single shelf neither uses nor changes the stored filter', () => {
  localStorage.setItem(FILTER_KEY, STORED);
  const { place } = list('public-order-bib');
  expect(rows(place)).toEqual(['Eiche', 'Geige']);
  expect(localStorage.getItem(FILTER_KEY)).toBe(STORED);
  expect(page.getByRole('searchbox').elements()).toEqual([]);
});

test('the stored filter comes back, and each change is kept', async () => {
  localStorage.setItem(FILTER_KEY, STORED);
  const { place } = list('public-order-natur');
  expect(rows(place)).toEqual(['Geige']);
  await page.getByRole('button', { name: 'Kunst' }).click();
  expect(rows(place)).toEqual(['Eiche', 'Geige']);
  await page.getByRole('searchbox').fill('eic');
  expect(rows(place)).toEqual(['Eiche']);
  expect(JSON.parse(localStorage.getItem(FILTER_KEY)!)).toEqual({ topics: [], types: [], query: 'eic' });
});

test.each<[url: string, words: string, address: string | undefined]>([
  ['/bib', 'Öffnen ↗', '/bib'],
  ['/sittra/pages/001.webp', 'Öffnen ↗', '/sittra/pages/001.webp'],
  ['/works/a.pdf', 'PDF ↗', '/works/a.pdf'],
  ['/works/a.PDF', 'Öffnen ↗', '/works/a.PDF'],
  [`${SITE_ORIGIN}/bib`, 'Öffnen ↗', '/bib'],
  ['//evil.example', 'Öffnen ↗', undefined],
  ['javascript:alert(1)', 'Öffnen ↗', undefined],
])('an entry with the address %s links there only if that is safe', async (url, words, address) => {
  show(<PublicCard element={entry('Eiche', { url })} pinned={false} onPin={async () => {}} />);
  await expect.element(page.getByText(words)).toBeVisible();
  const link = page.getByRole('link', { name: words }).elements()[0] as HTMLAnchorElement | undefined;
  expect(link && new URL(link.href).pathname).toBe(address);
  if (link) expect(new URL(link.href).origin).toBe(location.origin);
});
