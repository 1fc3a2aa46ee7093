import { refuse } from '../../base/refuse';
import { openProjectStore } from './databases';
import { ALL_STORES, lastRevision, SAFELY } from './journal';
import { emptyJournal, putRecord } from './put-record';
import type { StoredProject } from './types';

/** Writes a whole record, or refuses with "conflict" when the stored revision is another one than the given. */
export async function writeProject(revision: number, next: StoredProject): Promise<void> {
  const database = await openProjectStore();
  const transaction = database.transaction(ALL_STORES, 'readwrite', SAFELY);
  // Waiting for anything except the database would end the transaction and allow other writes in between.
  const [stored, last] = await Promise.all([
    transaction.objectStore('projects').get(next.id) as Promise<StoredProject | undefined>,
    lastRevision(transaction, next.id),
  ]);
  if (stored && Math.max(stored.revision, last ?? 0) !== revision) refuse('conflict');
  await Promise.all([putRecord(transaction, next), emptyJournal(transaction, next), transaction.done]);
}
