import { setDamageAside } from './damaged-changes';
import { openProjectStore } from './databases';
import { readJournal, SAFELY, withChanges } from './journal';
import { emptyJournal, putRecord } from './put-record';
import type { StoredProject } from './types';

/**
 * Moves a project's changes from the journal to its record. Resolves to the milliseconds that it took, or to undefined if
 * there was nothing to do.
 */
export async function updateRecord(id: string): Promise<number | undefined> {
  const start = performance.now();
  const database = await openProjectStore();
  const entries = await readJournal(id);
  if (!entries.some(({ change }) => change)) return undefined;

  // Without the journal, so that pages can add to it meanwhile.
  const writing = database.transaction(['projects', 'catalog'], 'readwrite', SAFELY);
  const [stored, row] = await Promise.all([
    writing.objectStore('projects').get(id),
    writing.objectStore('catalog').get(id),
  ]);
  const { record, lost } = withChanges(stored, row, entries);
  const next = record as StoredProject;
  await Promise.all([lost.length === 0 && next !== stored && putRecord(writing, next), writing.done]);
  if (lost.length > 0) {
    await setDamageAside(id);
    return undefined;
  }

  // If the page closes before this, the record contains the changes already, and readers skip them.
  const emptying = database.transaction(['versions'], 'readwrite', SAFELY);
  await Promise.all([emptyJournal(emptying, next), emptying.done]);
  return performance.now() - start;
}
