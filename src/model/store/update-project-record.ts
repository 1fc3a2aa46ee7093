import { refuse } from '../../base/refuse';
import { setDamageAside } from './damaged-changes';
import { openProjectStore } from './databases';
import { readProjectState, SAFELY } from './journal';
import { emptyJournal, putRecord } from './put-record';
import type { StoredProject } from './types';

/**
 * Moves a project's changes from the journal to its record. Resolves to the milliseconds that it took, or to undefined if
 * there was nothing to do. Refuses with "lost" when the record is gone or damaged.
 */
export async function updateProjectRecord(id: string): Promise<number | undefined> {
  const start = performance.now();
  const { record, row, lost, isBehind } = await readProjectState(id);
  if (record && !(record as Partial<StoredProject>).graph) refuse('lost');
  if (lost.length > 0) await setDamageAside(id);
  if (lost.length > 0 || !isBehind) return undefined;

  // Pages can save meanwhile, since this doesn't lock the journal. Only in private windows of Chromium they wait for any
  // other write, so everything is read before.
  const database = await openProjectStore();
  const writing = database.transaction(['projects', 'catalog'], 'readwrite', SAFELY);
  const current = await writing.objectStore('catalog').get(id);
  const isSame = current?.revision === row?.revision && current?.updatedAt === row?.updatedAt;
  const next = record as StoredProject;
  await Promise.all([isSame && putRecord(writing, next), writing.done]);
  // Another page was faster.
  if (!isSame) return undefined;

  // If the page closes before this, the record contains the changes already, and readers skip them.
  const emptying = database.transaction(['versions'], 'readwrite', SAFELY);
  await Promise.all([emptyJournal(emptying, next), emptying.done]);
  return performance.now() - start;
}
