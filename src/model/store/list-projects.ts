import { errorCode } from '../../base/refuse';
import { countNodes } from '../board/board-path';
import type { BoardDocument } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { readDamagedChanges } from './damaged-changes';
import { openLegacyBoardStore, openProjectStore } from './databases';
import { readProjectState } from './journal';
import { openRecord } from './open-record';
import type { ProjectList, ProjectRow } from './types';

/**
 * All projects, newest first. Reads one record at a time, since several large ones exceed a phone's memory. The open one
 * isn't read: its page couldn't save meanwhile.
 */
export async function listProjects(open?: ProjectRow): Promise<ProjectList> {
  const rows = new Map<IDBValidKey, ProjectRow>(open && [[open.id, open]]);
  const broken = await readDamagedChanges();
  const [projects, boards] = [await openProjectStore(), await openLegacyBoardStore()];
  const readProject = async (id: IDBValidKey) => (await readProjectState(id)).record;
  const readBoard = (id: IDBValidKey): Promise<unknown> => boards.get('boards', id);
  const stores = [
    { from: 'projects', database: projects, read: readProject, validate: openRecord },
    { from: 'boards', database: boards, read: readBoard, validate: validateBoardTree },
  ] as const;
  for (const { from, database, read, validate } of stores) {
    for (const id of await database.getAllKeys(from)) {
      // Skips projects that were saved in the new store since.
      if (rows.has(id)) continue;
      const record = await read(id);
      try {
        rows.set(id, rowOf(validate(record)));
      } catch (error) {
        broken.push({ id: String(id), from, reason: errorCode(error), record });
      }
    }
  }
  return { projects: [...rows.values()].sort(newestFirst), broken };
}

/** The fields of a project for lists. It counts the elements of all its boards. */
export function rowOf(project: BoardDocument): ProjectRow {
  const { id, title, updatedAt, isTemplate } = project;
  return { id, title, updatedAt, isTemplate, count: countNodes(project) };
}

const newestFirst = (a: ProjectRow, b: ProjectRow) =>
  a.updatedAt < b.updatedAt ? 1 : a.updatedAt > b.updatedAt ? -1 : 0;
