import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import '../../ui/styles/index.css';
import { luminance } from '../../base/colours';
import { ELEMENT_EDITOR_ORIGIN } from '../../content/vocabulary/element-provenance';
import { functionalRecordOf } from '../../model/records/functional-workspace';
import { boardOf, projectOf } from '../../testing/boards';
import { rest, startAt } from '../../testing/history-steps';
import { studioFor } from '../../testing/studio-for';
import { pageHistory } from '../../ui/overlay/history';
import { requestBack } from '../../ui/overlay/layers';
import { listSlot } from '../../ui/overlay/trail';
import { openInStack } from '../../ui/overlay/use-overlay-stack';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import { FunctionalView } from './functional-view';

beforeEach(async () => {
  localStorage.clear();
  await startAt();
});

function open(own: Partial<TilesViewProps> = {}, root = boardOf('garden', [])) {
  const studio = studioFor(root, own);
  const { place, update } = studio.show((props) => <FunctionalView {...props} />);
  const view = place.querySelector<HTMLElement>('.korvo-functional')!;
  return { studio, view, update, shown: () => view.dataset.workspacePage };
}

const stored = (name: string) => localStorage.getItem(`korvo_functional_view:garden:${name}`);
const tool = (name: string) => page.getByRole('button', { name, exact: true });

test('a first visit stores nothing; the last page opens again', async () => {
  const { shown, update } = open();
  expect(shown()).toBe('atlas');
  expect(stored('workspace-map')).toBeNull();

  await tool('Ebenen').click();
  await page.getByRole('button', { name: 'Elements' }).click();
  await vi.waitFor(() => expect(shown()).toBe('home'));
  expect(stored('workspace-map')).toBe('home');
  expect(new URL(location.href).searchParams.get('map')).toBe('home');
  await rest();

  update(null);
  await startAt();
  expect(open().shown()).toBe('home');
});

test('who chooses a page from the list of planes goes on in that page with the keyboard', async () => {
  const { shown } = open();
  for (const [name, key] of [
    ['Agenda', 'agenda'],
    ['Dokumente', 'upload-documents'],
  ] as const) {
    await tool('Ebenen').click();
    await page.getByRole('dialog').getByRole('button', { name }).click();
    await vi.waitFor(() => expect(shown()).toBe(key));
    await vi.waitFor(() => expect(document.activeElement?.closest('[data-current]')).not.toBeNull());
  }
});

test('the Tab key needn’t go through a list to reach what one can do there', async () => {
  await startAt('/?map=agenda');
  const { view } = open();
  await vi.waitFor(() => expect(view.querySelector('.k-skip')).not.toBeNull());
  view.querySelector<HTMLElement>('.korvo-map-page')!.focus();
  await userEvent.keyboard('{Tab}{Enter}');
  expect(document.activeElement!.getAttribute('aria-label')).toBe('Eintrag anlegen');
});

test('the names at the top of a home lead to their planes', async () => {
  const { view, shown } = open();
  const press = (name: string) => page.elementLocator(view.querySelector('.k-depth')!).getByText(name).click();
  await press('Order');
  await vi.waitFor(() => expect(shown()).toBe('timeline'));
  await rest();
  await press('Atlas');
  await vi.waitFor(() => expect(shown()).toBe('atlas'));
});

test('each step back closes one thing, and the last one is left to the host app', async () => {
  const { shown } = open();
  await tool('Ebenen').click();
  await page.getByRole('button', { name: 'Elements' }).click();
  await rest();
  await tool('Ebenenfarbe').click();
  await expect.element(page.getByRole('dialog')).toBeVisible();

  const way: string[] = [];
  for (let count = 0; count < 3; count += 1) {
    const isUsed = requestBack();
    await rest();
    way.push(`${isUsed} ${document.querySelectorAll('dialog').length} ${shown()}`);
  }
  expect(way).toEqual(['true 0 home', 'true 0 atlas', 'false 0 atlas']);
});

test('the overview takes the place of a list that is still loading, which would cover it', async () => {
  open();
  openInStack(boardOf('garden', []), 'workspace:garden', { kind: 'standard-order', order: 'tasks' });
  tool('Ebenen')
    .element()
    .dispatchEvent(new MouseEvent('click', { bubbles: true }));
  await rest();
  expect(pageHistory.values(listSlot('workspace:garden'))).toEqual([{ kind: 'levels' }]);
  await expect.element(page.getByRole('dialog', { name: 'Ebenen' })).toBeVisible();
});

test('the sources, the reading desk and a list cover what was open before, whichever opens last', async () => {
  const project = boardOf('garden', []);
  open({}, project);
  for (const [name, kind] of [
    ['Sources', 'tool'],
    ['Lesetisch', 'desk'],
    ['Aufgaben', 'standard-order'],
    ['Sources', 'tool'],
  ] as const) {
    openInStack(project, 'workspace:garden', { kind, name: 'sources', order: 'tasks' });
    await page.getByRole('dialog', { name }).click({ trial: true, timeout: 10_000 });
  }
});

test('arrow keys change pages from the title, and Escape goes back', async () => {
  const { view, shown } = open({ motion: false });
  view.querySelector<HTMLElement>('.pull')!.focus();
  await userEvent.keyboard('{ArrowDown}');
  expect(shown()).toBe('home');
  expect(document.activeElement).toHaveTextContent('Elements Home');
  await userEvent.keyboard('{ArrowUp}');
  expect(shown()).toBe('atlas');
  await userEvent.keyboard('{Escape}');
  await vi.waitFor(() => expect(shown()).toBe('home'));
});

test('a plane keeps its background colour, and its controls adapt to it', async () => {
  const { view, update } = open();
  await tool('Ebenen').click();
  await page.getByRole('button', { name: 'Elements' }).click();
  await rest();
  await tool('Ebenenfarbe').click();
  await page.getByRole('radio', { name: 'Schwarz' }).click();
  await vi.waitFor(() => expect(view.dataset.elementsTone).toBe('dark'));
  expect(stored('color:elements')).toBe('#121813');
  expect(getComputedStyle(view).getPropertyValue('--ink')).toBe('#f5efe1');
  await rest();
  update(null);
  expect(open().view.dataset).toMatchObject({ elementsTone: 'dark', atlasTone: 'light' });
});

test.each(['#17343d', '#d8232a', '#808080', '#f08a24', '#e9dcc0'])(
  'controls around a work table with the colour %s are readable',
  async (fill) => {
    const element = { version: 1, kind: 'text', visibility: 'personal', originSource: ELEMENT_EDITOR_ORIGIN } as const;
    const project = projectOf({ garden: { node: { customElement: true, fill }, record: { element } } });
    await startAt(`?map=work-table&work=${encodeURIComponent('["root","garden"]')}`);
    const { view } = open({}, project);
    await vi.waitFor(() => expect(getComputedStyle(view).getPropertyValue('--paper')).toBe(fill));
    for (const part of ['.k-clock time', '.k-title h1', '.k-title .k-tool']) {
      const ink = getComputedStyle(view.querySelector(part)!).color.match(/\d+/g)!;
      const colour = `#${ink.map((share) => Number(share).toString(16).padStart(2, '0')).join('')}`;
      const [dark, light] = [luminance(fill), luminance(colour)].sort((one, other) => one - other);
      expect((light! + 0.05) / (dark! + 0.05), part).toBeGreaterThan(4.5);
    }
  },
);

test.each([
  ['', 'Ohne Titel'],
  ['Rezept.pdf', 'Rezept'],
])('the table of a work that is called "%s", and its window, have the title "%s"', async (text, title) => {
  await startAt(`?map=work-table&work=${encodeURIComponent('["root","garden"]')}`);
  open({}, projectOf({ garden: { node: { text, customElement: true } } }));
  await expect.element(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
  await expect.poll(() => document.title).toMatch(`${title} · Tisch`);
});

test('the front page becomes one of the elements to which it leads, also after it was removed', async () => {
  const element = { version: 1, kind: 'link', visibility: 'personal', importId: 'catalogue:bib-site:ruv' } as const;
  const record = { element, collectionState: 'personal-hidden' } as const;
  localStorage.setItem('korvo_functional_view:root:homepage-v1', '1');
  await startAt('?view=web&entry=elements');
  const { studio, shown } = open({}, projectOf({ site: { node: { text: 'Korvo Ruv' }, record } }));
  await expect.element(page.getByRole('button', { name: 'Korvo Ruv' }).first()).toBeVisible();
  expect(shown()).toBe('elements');
  expect(functionalRecordOf(studio.getRoot(), { boardId: 'root', nodeId: 'site' }).collectionState).toBe('installed');

  // A reload must not add it again.
  await vi.waitFor(() => expect(new URL(location.href).searchParams.get('map')).toBe('elements'));
});

test('the page of a work that was deleted makes way for the list, and says so when another window has done it', async () => {
  localStorage.setItem('korvo_functional_view:root:homepage-v1', '1');
  const book = { node: { text: 'Buch', customElement: true } };
  const river = { node: { text: 'Fluss', customElement: true } };
  await startAt(`?map=element-map&work=${encodeURIComponent('["root","river"]')}`);
  const { studio, shown } = open({}, projectOf({ book, river }));
  await expect.poll(() => document.title).toMatch(/^Fluss/);
  studio.setRoot(projectOf({ book }));
  await expect.poll(shown).toBe('elements');
  await expect.element(page.getByText(/^(Entfernt|Removed) · Fluss$/)).toBeVisible();
});

test('a panel opens after the overview has closed', async () => {
  const onWorlds = vi.fn(() => expect(document.querySelector('dialog')).toBeNull());
  const { shown } = open({ onWorlds });
  await tool('Ebenen').click();
  await tool('Projekte').click();
  await vi.waitFor(() => expect(onWorlds).toHaveBeenCalledOnce());
  expect(shown()).toBe('atlas');
});
