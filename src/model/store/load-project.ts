import type { BoardDocument } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { setDamageAside } from './damaged-changes';
import { openLegacyBoardStore, withConnection } from './databases';
import { readProjectState } from './journal';
import { openRecord } from './open-record';
import { readInPieces } from './read-in-pieces';
import type { StoredProject } from './types';
import { noteDuration, updateLater } from './update-later';

/** Each change in the journal makes a start longer. In sessions too short for updates there would be more and more. */
const MANY_CHANGES = 200;

/**
 * Loads the last saved version of a project; null when there is none. A large one blocks the page, unless that is in use:
 * then loading takes longer.
 */
export async function loadProject(id: string, isPageInUse = false): Promise<BoardDocument | null> {
  const start = performance.now();
  const readWhole = () => withConnection(() => readProjectState(id));
  const { record, row, lost, isBehind } = await (isPageInUse ? readInPieces(id).catch(readWhole) : readWhole());
  const waiting = ((record as StoredProject | undefined)?.revision ?? 0) - (row?.revision ?? Number.NEGATIVE_INFINITY);
  // An earlier version of the app, which may be open in another window, only sees the record: then it is updated at once.
  noteDuration(id, waiting > MANY_CHANGES ? 0 : performance.now() - start);
  if (lost.length > 0) {
    const repaired = await setDamageAside(id)
      .then(() => loadProject(id))
      .catch(() => null);
    if (repaired) return repaired;
  }
  if (!record) return loadLegacyBoard(id);
  try {
    const project = openRecord(record);
    // Only now: changes that have damaged the project must not replace its record.
    if (isBehind) updateLater(id);
    return project;
  } catch (damage) {
    // An old copy is better than none. It can only be saved as another project, not over the damaged record.
    return (await loadLegacyBoard(id)) ?? Promise.reject(damage);
  }
}

async function loadLegacyBoard(id: string): Promise<BoardDocument | null> {
  const database = await openLegacyBoardStore();
  const board: unknown = await database.get('boards', id);
  return board ? validateBoardTree(board) : null;
}
