import { errorCode } from '../../base/refuse';
import type { BoardDocument } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { openLegacyBoardStore, openProjectStore } from './databases';
import { openRecord } from './open-record';
import type { BrokenProject, ProjectList, ProjectRow } from './types';

/** All projects, newest first. Reads one record at a time, since several large ones exceed a phone's memory. */
export async function listProjects(): Promise<ProjectList> {
  const rows = new Map<IDBValidKey, ProjectRow>();
  const broken: BrokenProject[] = [];
  const stores = [
    { from: 'projects', database: await openProjectStore(), read: openRecord },
    { from: 'boards', database: await openLegacyBoardStore(), read: validateBoardTree },
  ] as const;
  for (const { from, database, read } of stores) {
    for (const id of await database.getAllKeys(from)) {
      // Skips projects that were saved in the new store since.
      if (rows.has(id)) continue;
      const record: unknown = await database.get(from, id);
      try {
        rows.set(id, rowOf(read(record)));
      } catch (error) {
        broken.push({ id: String(id), from, reason: errorCode(error), record });
      }
    }
  }
  return { projects: [...rows.values()].sort(newestFirst), broken };
}

/** The fields of a project for lists. */
export const rowOf = ({ id, title, updatedAt, isTemplate, nodes }: BoardDocument): ProjectRow => ({
  id,
  title,
  updatedAt,
  isTemplate,
  count: nodes.length,
});

const newestFirst = (a: ProjectRow, b: ProjectRow) =>
  a.updatedAt < b.updatedAt ? 1 : a.updatedAt > b.updatedAt ? -1 : 0;
