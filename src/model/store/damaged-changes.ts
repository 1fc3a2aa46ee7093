import { openProjectStore } from './databases';
import { ALL_STORES, entriesUpTo, lastRevision, readJournal, SAFELY, withChanges } from './journal';
import { emptyJournal, putRecord } from './put-record';
import type { BrokenProject, StoredProject } from './types';

/** The key of a change that was taken out of the journal, because it can't be applied. */
type DamageKey = [id: string, mark: 'damaged', revision: number];

/**
 * Takes changes that can't be applied out of a project's journal, so that the project can be saved again. The person is
 * told about them with the list of projects.
 */
export async function setDamageAside(id: string): Promise<void> {
  const entries = await readJournal(id);
  const database = await openProjectStore();
  const transaction = database.transaction(ALL_STORES, 'readwrite', SAFELY);
  const journal = transaction.objectStore('versions');
  const [stored, row, last] = await Promise.all([
    transaction.objectStore('projects').get(id),
    transaction.objectStore('catalog').get(id),
    lastRevision(transaction, id),
  ]);
  const { record, lost } = withChanges(stored, row, entries);
  // Another page has repaired or changed the project meanwhile.
  if (lost.length === 0 || last !== entries.at(-1)!.key[1]) return;
  const moves: Promise<unknown>[] = [journal.delete(entriesUpTo(id))];
  for (const { key, change } of lost) {
    const damaged: DamageKey = [id, 'damaged', key[1]];
    moves.push(journal.put({ key: damaged, change }));
  }
  const { graph, revision } = (record ?? {}) as StoredProject;
  if (graph?.project) {
    // Pages that show a lost change, or what has replaced it, get a conflict.
    const next = Math.max(revision, lost.at(-1)!.key[1]) + 1;
    const project = { ...graph.project, revision: next };
    const repaired = { ...(record as StoredProject), revision: next, graph: { ...graph, project } };
    moves.push(putRecord(transaction, repaired), emptyJournal(transaction, repaired));
  }
  await Promise.all([...moves, transaction.done]);
}

export async function readDamagedChanges(): Promise<Omit<BrokenProject, 'title' | 'row'>[]> {
  const database = await openProjectStore();
  const keys = (await database.getAllKeys('versions')).filter(isDamage);
  return Promise.all(
    keys.map(async (key) => {
      const record: unknown = await database.get('versions', key).catch(() => ({ key }));
      return { id: key[0], from: 'versions', reason: 'damaged', record };
    }),
  );
}

/** For those that the person has saved as a file. */
export async function removeDamagedChanges(changes: readonly BrokenProject[]): Promise<void> {
  const database = await openProjectStore();
  for (const { record } of changes) await database.delete('versions', (record as { key: DamageKey }).key);
}

const isDamage = (key: IDBValidKey): key is DamageKey => (key as DamageKey)[1] === 'damaged';
