import { refuse } from '../../base/refuse';
import { openProjectStore } from './databases';
import { ALL_STORES, lastRevision, SAFELY } from './journal';
import { emptyJournal, putRecord } from './put-record';
import type { ProjectCatalogRow, StoredProject } from './types';

/** Writes a whole record, or refuses with "conflict" when the stored revision is another one than the given. */
export async function writeProject(revision: number, next: StoredProject): Promise<void> {
  const database = await openProjectStore();
  const transaction = database.transaction(ALL_STORES, 'readwrite', SAFELY);
  const [projects, catalog] = [transaction.objectStore('projects'), transaction.objectStore('catalog')];
  // Waiting for anything except the database would end the transaction and allow other writes in between.
  const [key, row, last] = await Promise.all([
    projects.getKey(next.id),
    catalog.get(next.id) as Promise<ProjectCatalogRow | undefined>,
    lastRevision(transaction, next.id),
  ]);
  if (key !== undefined || row) {
    // What is left of a damaged project isn't overwritten either.
    const stored: Partial<StoredProject> | undefined = row?.revision === undefined ? await projects.get(next.id) : row;
    const newest = Math.max(stored?.revision ?? Number.NaN, last ?? 0);
    // The first worker may have ended after it had written the record.
    if (newest === next.revision && row?.revision === newest && row.updatedAt === next.updatedAt) return;
    if (newest !== revision) refuse('conflict');
  }
  const writes = [putRecord(transaction, next), emptyJournal(transaction, next)];
  // The page may be closing, and the worker ends with it.
  transaction.commit();
  await Promise.all([...writes, transaction.done]);
}
