import 'fake-indexeddb/auto';
import { deleteDB } from 'idb';
import { beforeEach, expect, test, vi } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import { breakOff } from '../../testing/break-off';
import type { BoardDocument } from '../board/types';
import { openLegacyBoardStore, openProjectStore } from './databases';
import { listProjects } from './list-projects';
import { loadProject } from './load-project';
import { saveProjectGraph } from './save-project-graph';
import type { SaveSession } from './types';
import { updateProjectRecord } from './update-project-record';

// The tests choose the moment of each update.
vi.mock('./update-later', () => ({ noteDuration: () => {}, updateLater: () => {} }));

const newSession = (): SaveSession => ({ revisions: new Map() });

/** Stores "Garten" with three changes, of which the last two are in the journal only, and two other projects. */
beforeEach(async () => {
  vi.restoreAllMocks();
  for (const name of ['korvo-ruv-core', 'korvo-plexa-studio']) await deleteDB(name);
  const session = newSession();
  const nodes = ['Beet', 'Rasen', 'Teich', 'Zaun'].map((id) => element(id));
  for (const count of [1, 2, 3, 4]) {
    await saveProjectGraph(boardOf('garden', nodes.slice(0, count), { title: 'Garten' }), session);
    if (count === 2) await updateProjectRecord('garden');
  }
  await saveProjectGraph(boardOf('kitchen', [element('Herd')], { title: 'Küche' }), newSession());
  await (await openLegacyBoardStore()).put('boards', boardOf('attic', [element('Truhe')], { title: 'Dach' }));
});

type Entry = readonly [store: string, key: IDBValidKey];

const openStore = (store: string) => (store === 'boards' ? openLegacyBoardStore() : openProjectStore());

/** Reading an entry whose file the browser has lost ends the whole transaction. */
function loseFile([store, key]: Entry): void {
  const isMeant = (query: unknown) => query instanceof IDBKeyRange || indexedDB.cmp(query, key) === 0;
  for (const name of ['get', 'getAll'] as const) {
    const read = IDBObjectStore.prototype[name];
    vi.spyOn(IDBObjectStore.prototype, name).mockImplementation(function (this: IDBObjectStore, query?: unknown) {
      const request = read.call(this, query as IDBValidKey);
      if (this.name === store && isMeant(query)) queueMicrotask(() => breakOff(this.transaction));
      return request;
    });
  }
}

const DAMAGE: Readonly<Record<string, (entry: Entry) => unknown>> = {
  'is gone': async ([store, key]) => (await openStore(store)).delete(store, key),
  'can’t be read': loseFile,
  'is something else': async ([store, key]) => {
    const id = store === 'versions' ? { key } : { id: key };
    await (await openStore(store)).put(store, { ...id, graph: { nodes: 7 }, change: { entries: 7 } });
  },
};

const ENTRIES: readonly Entry[] = [
  ['projects', 'garden'],
  ['projects', 'kitchen'],
  ['catalog', 'garden'],
  ['catalog', 'kitchen'],
  ['versions', ['garden', 2]],
  ['versions', ['garden', 3]],
  ['versions', ['garden', 4]],
  ['versions', ['kitchen', 1]],
  ['boards', 'attic'],
];

const texts = (root: BoardDocument | null) => root?.nodes.map(({ text }) => text).join(' ');

test.each(ENTRIES.flatMap(([store, key]) => Object.keys(DAMAGE).map((damage) => ({ store, key, damage }))))(
  '$store $key $damage: all other projects open, and what is lost is named and kept',
  async ({ store, key, damage }) => {
    const whole: Record<string, string> = { garden: 'Beet Rasen Teich Zaun', kitchen: 'Herd', attic: 'Truhe' };
    const hurt = [key].flat()[0] as string;
    await DAMAGE[damage]!([store, key]);
    const { projects, broken } = await listProjects();
    const shown: Record<string, string | undefined> = {};
    for (const { id } of projects) shown[id] = texts(await loadProject(id));
    expect({ ...shown, [hurt]: whole[hurt] }).toEqual(whole);
    if (shown[hurt] === whole[hurt]) {
      expect(broken).toEqual([]);
      return;
    }
    // Nothing tells of what stood last in the journal, nor of an old board, when they are gone.
    const isTraceless = damage === 'is gone' && (store === 'boards' || indexedDB.cmp(key, ['garden', 4]) === 0);
    expect(broken.length > 0).toBe(!isTraceless);
    const title = { garden: 'Garten', kitchen: 'Küche' }[hurt] ?? '';
    for (const entry of broken) expect(entry).toMatchObject({ id: hurt, title });
    // What can still be read is in the project or in the file for the person.
    const left = `${shown[hurt]} ${JSON.stringify(broken)}`;
    const lost =
      store === 'versions' ? ['Beet', 'Rasen', 'Teich', 'Zaun'][(key as [string, number])[1] - 1] : undefined;
    if (hurt === 'garden') for (const word of whole.garden!.split(' ')) expect(left.includes(word)).toBe(word !== lost);
  },
);
