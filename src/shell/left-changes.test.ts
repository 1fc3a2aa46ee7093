import 'fake-indexeddb/auto';
import { deleteDB } from 'idb';
import { beforeEach, expect, test, vi } from 'vitest';
import type { BoardDocument } from '../model/board/types';
import { continueProject, saveProjectGraph } from '../model/store/save-project-graph';
import { updateProjectRecord } from '../model/store/update-project-record';
import { boardOf, element } from '../testing/boards';
import { keepUnconfirmedChanges } from './left-changes';
import { loadProject, newSaveSession } from './projects';

vi.mock('../model/store/update-later', () => ({ noteDuration: vi.fn(), updateLater: vi.fn() }));

const storage = new Map<string, string>();
const working = {
  getItem: (key: string) => storage.get(key) ?? null,
  setItem: (key: string, text: string) => storage.set(key, text),
  removeItem: (key: string) => storage.delete(key),
};

const open = async () => {
  const root = (await loadProject('garden'))!;
  const session = newSaveSession();
  continueProject(root, session);
  return { root, session };
};
const withNote = (root: BoardDocument, text: string) => ({ ...root, nodes: [...root.nodes, element(text)] });
const shown = async () => (await loadProject('garden'))!.nodes.map(({ text }) => text).join(' ');
const add = async (text: string) => {
  const { root, session } = await open();
  await saveProjectGraph(withNote(root, text), session);
};

/** Leaves a page right after some changes, of which the browser still writes the first ones. Resolves when the page is gone. */
async function leave(texts: readonly string[], written = 0): Promise<void> {
  let { root, session } = await open();
  let left = written;
  const { transaction } = IDBDatabase.prototype;
  const closing = vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementation(function (
    this: IDBDatabase,
    ...input
  ) {
    if (left === 0) throw new Error('closed');
    left -= 1;
    return transaction.apply(this, input);
  });
  const saves = texts.map((text) => {
    root = withNote(root, text);
    return saveProjectGraph(root, session);
  });
  keepUnconfirmedChanges();
  await Promise.allSettled(saves);
  closing.mockRestore();
}

beforeEach(async () => {
  storage.clear();
  vi.stubGlobal('localStorage', working);
  await deleteDB('korvo-ruv-core');
  await saveProjectGraph(boardOf('garden', [element('Beet')]), newSaveSession());
});

test.each([
  ['none', 0],
  ['the first', 1],
  ['each', 2],
])('changes of a page that is left are there once when the browser writes %s of them', async (_, written) => {
  await leave(['Rasen', 'Teich'], written);
  expect(await shown()).toBe('Beet Rasen Teich');
  expect(storage.size).toBe(0);
  await add('Zaun');
  await updateProjectRecord('garden');
  expect(await shown()).toBe('Beet Rasen Teich Zaun');
});

test('what another page has saved since stays', async () => {
  await leave(['Rasen']);
  const left = [...storage];
  expect(await shown()).toBe('Beet Rasen');
  await add('Teich');
  for (const isInRecord of [false, true]) {
    if (isInRecord) await updateProjectRecord('garden');
    for (const [key, text] of left) storage.set(key, text);
    expect(await shown()).toBe('Beet Rasen Teich');
    expect(storage.size).toBe(0);
  }
});

test('nothing is kept of what is stored, nor of a photo, nor where the browser forbids it', async () => {
  await add('Rasen');
  keepUnconfirmedChanges();
  await leave(['A'.repeat(200_000)]);
  expect(storage.size).toBe(0);
  vi.stubGlobal('localStorage', undefined);
  await leave(['Teich']);
  expect(await shown()).toBe('Beet Rasen');
});
