import type { BoardDocument } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { openLegacyBoardStore, openProjectStore } from './databases';
import { openRecord } from './open-record';

/** Loads the last saved version of a project; null when there is none. */
export async function loadProject(id: string): Promise<BoardDocument | null> {
  const database = await openProjectStore();
  const record: unknown = await database.get('projects', id);
  if (!record) return loadLegacyBoard(id);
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
