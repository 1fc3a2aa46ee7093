import type { IDBPTransaction } from 'idb';
import { refuse } from '../../base/refuse';
import { endSoon, openProjectStore } from './databases';
import { applyDifference, type Difference, differenceOf } from './difference';
import type { ProjectCatalogRow, StoredProject } from './types';

/**
 * Changes are saved in a journal at first, since writing the record of a project with photos takes seconds. A project's
 * journal begins with an entry without a change, which tells the revision of the record.
 */
export interface JournalEntry {
  /** The revision is the one after the change. */
  key: [id: string, revision: number];
  change?: Difference;
}

export type Writing = IDBPTransaction<unknown, string[], 'readwrite'>;

export const ALL_STORES = ['projects', 'catalog', 'versions'];

/** The data is on the disk when the transaction ends: nothing may leave the journal before the record has it. */
export const SAFELY = { durability: 'strict' } as const;

/** The keys of a project's entries up to a revision. */
export const entriesUpTo = (id: IDBValidKey, revision = Number.POSITIVE_INFINITY) =>
  IDBKeyRange.bound([id, 0], [id, revision]);

/** The newest revision in a project's journal; undefined if there is none. */
export async function lastRevision(
  transaction: IDBPTransaction<unknown, string[], IDBTransactionMode>,
  id: string,
): Promise<number | undefined> {
  const last = await transaction.objectStore('versions').openKeyCursor(entriesUpTo(id), 'prev');
  return (last?.key as JournalEntry['key'] | undefined)?.[1];
}

export type StoredHead = Omit<StoredProject, 'graph'>;

/**
 * Saves a change of a stored project, or refuses with "conflict" when another page has changed it since. Resolves to
 * false, and saves nothing, when the project isn't stored any more as this page knows it.
 */
export async function addToJournal(stored: StoredHead, change: Difference): Promise<boolean> {
  const { id, revision } = stored;
  const key: JournalEntry['key'] = [id, revision + 1];
  const transaction = (await openProjectStore()).transaction(['versions'], 'readwrite', SAFELY);
  const steps = [lastRevision(transaction, id), transaction.objectStore('versions').add({ key, change })] as const;
  // An entry that comes too late does no harm: the record is newer.
  endSoon(transaction, steps[0]);
  const [last] = await Promise.all([...steps, transaction.done]).catch(async (error: DOMException) => {
    // The connection can be lost after the change was stored.
    if (await isLastChange(key, change).catch(() => false)) return [revision];
    return error.name === 'ConstraintError' ? refuse('conflict') : Promise.reject(error);
  });
  if (last === revision) return true;
  const isBehind = last === undefined || last < revision;
  if (isBehind && (await isStored(stored))) return true;
  await (await openProjectStore()).delete('versions', key);
  return isBehind ? false : refuse('conflict');
}

async function isLastChange(key: JournalEntry['key'], change: Difference): Promise<boolean> {
  const transaction = (await openProjectStore()).transaction(['versions']);
  const [last, entry] = await Promise.all([
    lastRevision(transaction, key[0]),
    transaction.objectStore('versions').get(key) as Promise<JournalEntry | undefined>,
  ]);
  return last === key[1] && differenceOf(entry?.change, change) === undefined;
}

/**
 * For projects whose journal doesn't reach that revision: an earlier version of the app has stored them, or the person has
 * deleted all data. Then another page may have stored its own version since.
 */
async function isStored({ id, updatedAt, revision }: StoredHead): Promise<boolean> {
  const transaction = (await openProjectStore()).transaction(['projects', 'catalog']);
  const [key, row] = await Promise.all([
    transaction.objectStore('projects').getKey(id),
    transaction.objectStore('catalog').get(id) as Promise<ProjectCatalogRow | undefined>,
  ]);
  // Earlier versions of the app don't write the revision into the catalog.
  return key !== undefined && row?.updatedAt === updatedAt && (row.revision ?? revision) === revision;
}

interface ProjectState {
  /** The record with the changes of the journal. */
  record: unknown;
  /** Whether the stored record lacks some of them. */
  isBehind: boolean;
  /** Changes that can't be applied: one is damaged, or an earlier version of the app has replaced the record. */
  lost: readonly JournalEntry[];
}

/** All entries of a project. One that can't be read doesn't hide the others. */
export async function readJournal(id: IDBValidKey): Promise<JournalEntry[]> {
  const database = await openProjectStore();
  const entries = entriesUpTo(id);
  return database.getAll('versions', entries).catch(async () => {
    const keys = await database.getAllKeys('versions', entries);
    const unreadable = { change: { value: null } };
    const found = keys.map((key) => database.get('versions', key).catch(() => ({ key, ...unreadable })));
    // Some may have been moved to the record meanwhile.
    return (await Promise.all(found)).filter((entry) => entry !== undefined);
  });
}

type Row = ProjectCatalogRow | undefined;

/**
 * What is left of a project whose record is gone. It takes the record's place: validators refuse it, and nothing changes
 * it.
 */
interface Remains {
  id: IDBValidKey;
  changes: readonly JournalEntry[];
}

/** Reads a project as it was last saved, and the catalog's row of its record. */
export async function readProjectState(id: IDBValidKey): Promise<ProjectState & { row: Row }> {
  // In this order no change is missed when they are moved to the record meanwhile.
  const changes = await readJournal(id);
  const { record, row, isKnown } = await readRecord(id).catch(() => readSeparately(id));
  if (record || !isKnown) return { ...withChanges(record, row, changes), row };
  const remains: Remains = { id, changes };
  return { record: remains, isBehind: false, lost: [], row };
}

interface StoredRecord {
  record: unknown;
  row: Row;
  /** Whether there is, or was, such a project. */
  isKnown: boolean;
}

async function readRecord(id: IDBValidKey): Promise<StoredRecord> {
  const transaction = (await openProjectStore()).transaction(['projects', 'catalog']);
  const [record, row] = await Promise.all([
    transaction.objectStore('projects').get(id),
    transaction.objectStore('catalog').get(id) as Promise<Row>,
  ]);
  return { record, row, isKnown: row !== undefined };
}

/** Browsers keep large values in files of their own, and sometimes lose one: then only the other can be read. */
async function readSeparately(id: IDBValidKey): Promise<StoredRecord> {
  const database = await openProjectStore();
  const isKnown = (await database.getKey('projects', id)) !== undefined;
  const row: Row = await database.get('catalog', id).catch(() => undefined);
  const record: unknown = await database.get('projects', id).catch(() => undefined);
  // Updates compare the row. They write it again with the record.
  if (record && !row) await database.delete('catalog', id).catch(() => {});
  return { record, row, isKnown };
}

/** Applies the changes that a record doesn't contain yet. */
export function withChanges(stored: unknown, row: Row, entries: readonly JournalEntry[]): ProjectState {
  let record = stored as StoredProject | undefined;
  const changes = entries.filter(({ change }) => change);
  const first = changes[0]?.key[1];
  // Earlier versions of the app know no journal, and don't write the revision into the catalog.
  const isReplaced = first && record && record.revision >= first && record.revision !== row?.revision;
  if (isReplaced) return { record, isBehind: false, lost: changes };
  for (const [at, { key, change }] of changes.entries()) {
    const [, revision] = key;
    if (record && record.revision >= revision) continue;
    const next = record?.revision === revision - 1 ? tryChange(record, change!) : undefined;
    if (next?.revision !== revision) return { record, isBehind: record !== stored, lost: changes.slice(at) };
    record = next;
  }
  return { record, isBehind: record !== stored, lost: [] };
}

function tryChange(record: StoredProject, change: Difference): StoredProject | undefined {
  try {
    return applyDifference(record, change) as StoredProject;
  } catch {
    return undefined;
  }
}
