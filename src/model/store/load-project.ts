import type { BoardDocument } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { setDamageAside } from './damaged-changes';
import { openLegacyBoardStore } from './databases';
import { readProjectState } from './journal';
import { openRecord } from './open-record';
import { noteDuration, updateLater } from './update-later';

/** Loads the last saved version of a project; null when there is none. */
export async function loadProject(id: string): Promise<BoardDocument | null> {
  const start = performance.now();
  const { record, lost, isBehind } = await readProjectState(id);
  noteDuration(id, performance.now() - start);
  const isRepaired =
    lost.length > 0 &&
    (await setDamageAside(id).then(
      () => true,
      () => false,
    ));
  if (isRepaired) return loadProject(id);
  if (!record) return loadLegacyBoard(id);
  if (isBehind) updateLater(id);
  try {
    return openRecord(record);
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
