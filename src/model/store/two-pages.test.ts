import 'fake-indexeddb/auto';
import { unwrap } from 'idb';
import { expect, test, vi } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import type { BoardDocument, BoardNode } from '../board/types';
import type { SaveSession } from './types';

let seed = 8;
function random(below: number): number {
  seed = (seed * 48_271) % 2_147_483_647;
  return seed % below;
}

vi.mock('./update-later', () => ({ noteDuration: () => {}, updateLater: () => {} }));
// Each step takes another time, so that the steps of both pages meet in every order.
vi.mock('./databases', async (importOriginal) => {
  const { openProjectStore, ...others } = await importOriginal<typeof import('./databases')>();
  const openSlowly = async () => {
    for (let pause = random(random(4) ? 5 : 50); pause > 0; pause -= 1) await new Promise((done) => setImmediate(done));
    return openProjectStore();
  };
  return { ...others, openProjectStore: openSlowly };
});

/** Each page has its own modules and its own connection. */
async function newPage() {
  vi.resetModules();
  const { openProjectStore } = await import('./databases');
  const { continueProject, saveProjectGraph } = await import('./save-project-graph');
  const { loadProject } = await import('./load-project');
  const { updateProjectRecord } = await import('./update-project-record');
  const { listProjects } = await import('./list-projects');
  return {
    connection: unwrap(await openProjectStore()),
    continueProject,
    saveProjectGraph,
    loadProject,
    updateProjectRecord,
    listProjects,
  };
}

test('two pages that save, update and close at random moments lose and double nothing', async () => {
  /** How many more transactions a page begins before it closes. */
  const left = new Map<IDBDatabase, number>();
  const { transaction } = IDBDatabase.prototype;
  vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementation(function (this: IDBDatabase, ...input) {
    const steps = left.get(this);
    if (steps === 0) throw new Error('closed');
    if (steps) left.set(this, steps - 1);
    return transaction.apply(this, input);
  });

  const saved: string[] = [];
  const writeNotes = async (name: string, page: Awaited<ReturnType<typeof newPage>>) => {
    let root: BoardDocument | null = null;
    let session: SaveSession = { revisions: new Map() };
    for (let step = 0; step < 40; step += 1) {
      try {
        if (!root) {
          root = (await page.loadProject('garden'))!;
          page.continueProject(root, session);
        }
        if (random(8) === 0) left.set(page.connection, random(5));
        if (random(2)) await page.updateProjectRecord('garden');
        const note: BoardNode = root.nodes[0]!;
        root = { ...root, nodes: [{ ...note, text: `${note.text} ${name}${step}` }] };
        await page.saveProjectGraph(root, session);
        saved.push(`${name}${step}`);
      } catch (error) {
        expect((error as Error).message).toMatch(/^(closed|conflict)$/);
        // The next page, or the newer version of the project.
        left.delete(page.connection);
        session = { revisions: new Map() };
        root = null;
      }
    }
    left.delete(page.connection);
  };

  const [first, second] = [await newPage(), await newPage()];
  await first.saveProjectGraph(boardOf('garden', [element('Beet')]), { revisions: new Map() });
  await Promise.all([writeNotes('a', first), writeNotes('b', second)]);

  const shown = (await first.loadProject('garden'))!.nodes[0]!.text.split(' ');
  expect(saved.length).toBeGreaterThan(20);
  expect(saved.filter((word) => !shown.includes(word))).toEqual([]);
  expect(new Set(shown).size).toBe(shown.length);
  expect((await first.listProjects()).broken).toEqual([]);
});
