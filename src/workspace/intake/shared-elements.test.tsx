import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { SITE_ORIGIN } from '../../content/settings';
import { boardOf } from '../../testing/boards';
import { show } from '../../testing/show';
import type { Workspace, WorkspacePageProps } from '../page-props';
import { SharedElementsFeed } from './shared-elements';

const idOf = (at: number) => `00000000-0000-4000-8000-${String(at).padStart(12, '0')}`;

function post(at: number, fields: object = {}) {
  const url = `${SITE_ORIGIN}/p/${idOf(at)}`;
  const texts = { title: `Beitrag ${at}`, body: '', source: 'Ada', language: 'de' };
  const filing = { visibility: 'public', category: 'social', kind: 'article' };
  return { id: `post:${idOf(at)}`, ...texts, ...filing, url, sourceURI: url, ...fields };
}

function open(pages: object[], preview = false) {
  const fetched = vi.spyOn(window, 'fetch').mockClear();
  fetched.mockImplementation(async () => Response.json(pages.shift() ?? {}));
  const root = boardOf('root', []);
  const props = { root, getRoot: () => root, preview } as unknown as WorkspacePageProps;
  show(<SharedElementsFeed props={props} workspace={{} as Workspace} />);
  return fetched;
}
const posts = () => page.getByRole('link').elements().length;
const more = () => page.getByRole('button', { name: 'Weitere Beiträge' });
const failure = () => page.getByText('Die Beiträge sind nicht angekommen.');

test('shows posts page by page, each once, and nothing but posts', async () => {
  const foreign = post(3, { id: 'other', url: 'https://example.org/', sourceURI: 'https://example.org/' });
  open([
    { entries: [post(1), post(2), foreign], next: '2' },
    { entries: [post(2), post(4)], next: null },
  ]);
  await more().click();
  await expect.element(page.getByText('Beitrag 4')).toBeVisible();
  expect(posts()).toBe(3);
  expect(more().elements()).toEqual([]);
});

test.each<[what: string, second: object]>([
  ['a cursor that leads in a circle', { entries: [], next: '2' }],
  ['too many entries', { entries: Array.from({ length: 61 }, (_, at) => post(at)), next: null }],
  ['an entry that is none', { entries: [post(5, { visibility: 'personal' })], next: null }],
  ['another answer', { entries: 1 }],
])('%s ends the list with a way to try again', async (_, second) => {
  open([{ entries: [post(1)], next: '2' }, second, { entries: [post(6)], next: null }]);
  await more().click();
  await expect.element(failure()).toBeVisible();
  expect(posts()).toBe(1);
  await page.getByRole('button', { name: 'Erneut versuchen' }).click();
  await expect.element(page.getByText('Beitrag 6')).toBeVisible();
});

test('a preview asks for nothing', async () => {
  const fetched = open([], true);
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(fetched).not.toHaveBeenCalled();
});
