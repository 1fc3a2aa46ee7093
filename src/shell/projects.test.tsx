import { deleteDB } from 'idb';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { BoardDocument } from '../model/board/types';
import { OWN_SITE_ENTRY } from '../model/catalogue/own-site';
import { continueProject } from '../model/store/save-project-graph';
import { boardOf, element } from '../testing/boards';
import { listProjects, loadProject, newSaveSession, saveBoard } from './projects';
import { readRecentActivity } from './recent-activity';

beforeEach(() => deleteDB('korvo-ruv-core'));
afterEach(() => vi.restoreAllMocks());

const film = { id: 'film', name: 'Film', mime: 'video/mp4', src: `data:video/mp4;base64,${'A'.repeat(4_000_000)}` };
const points = Array.from({ length: 1000 }, (_, index) => ({ x: index / 3, y: index, pressure: 0.4 }));
const strokes = Array.from({ length: 300 }, (_, index) => {
  return { id: `s${index}`, color: '#203f35', width: 2, opacity: 1, brush: 'pen' as const, points: [...points] };
});
const nodes = [element('bed'), element('film', { assetId: 'film' }, 'video')];
/** Compared as texts: printing a diff of 300,000 points would take minutes. */
const isSame = (one: BoardDocument | null, other: BoardDocument) =>
  JSON.stringify({ ...one, ruvCore: undefined }) === JSON.stringify({ ...other, ruvCore: undefined });

// Must run first, because the page only asks once.
test('asks the browser for persistent storage once, when there is something of the person to keep', async () => {
  const asked = vi.spyOn(navigator.storage, 'persist').mockRejectedValue(new Error('denied'));
  const session = newSaveSession();
  const site = element('site', { url: OWN_SITE_ENTRY.url }, 'link');
  for (const nodes of [[], [site]]) await saveBoard(boardOf('garden', nodes), session);
  expect(asked).not.toHaveBeenCalled();
  for (const title of ['Beet', 'Beete']) await saveBoard(boardOf('garden', [site, element('bed')], { title }), session);
  expect(asked).toHaveBeenCalledOnce();
});

test('a large project is equal after loading, and one more word is a short entry in the journal', async () => {
  const root = boardOf('drawn', nodes, { strokes, assets: { film } });
  const saved: unknown[] = [];
  window.addEventListener('ruv-project-saved', ({ detail }: CustomEventInit) => saved.push(detail), { once: true });
  await saveBoard(root, newSaveSession());
  expect(saved).toEqual([{ id: 'drawn', revision: 1, client: 'plexa' }]);
  expect(readRecentActivity()[0]).toMatchObject({ kind: 'board', id: 'drawn' });

  let shown = (await loadProject('drawn'))!;
  expect(isSame(shown, root)).toBe(true);
  const session = newSaveSession();
  continueProject(shown, session);
  const entries = vi.spyOn(IDBObjectStore.prototype, 'add');
  for (const text of ['Beet', 'Beete']) {
    shown = { ...shown, nodes: [{ ...shown.nodes[0]!, text }, shown.nodes[1]!] };
    await saveBoard(shown, session);
    expect(JSON.stringify(entries.mock.lastCall).length).toBeLessThan(2000);
  }
  expect(isSame(await loadProject('drawn'), shown)).toBe(true);
});

test('two pages that save one project don’t overwrite each other', async () => {
  const [here, there] = [newSaveSession(), newSaveSession()];
  await saveBoard(boardOf('shared', nodes.slice(0, 1)), here);
  const theirs = (await loadProject('shared'))!;
  await saveBoard(boardOf('shared', [], { title: 'Beete' }), here);
  await expect(saveBoard({ ...theirs, title: 'Rasen' }, there)).rejects.toThrow('conflict');
  expect((await loadProject('shared'))!.title).toBe('Beete');
  const { projects } = await listProjects();
  expect(projects.find(({ id }) => id === 'shared')).toMatchObject({ title: 'Beete', count: 0 });
});
