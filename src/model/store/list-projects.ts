import { errorCode } from '../../base/refuse';
import { countNodes } from '../board/board-path';
import type { BoardDocument } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { readDamagedChanges, setDamageAside } from './damaged-changes';
import { openLegacyBoardStore, openProjectStore } from './databases';
import { readProjectState } from './journal';
import { openRecord } from './open-record';
import type { BrokenProject, ProjectCatalogRow, ProjectList, ProjectRow } from './types';

/**
 * All projects, newest first, and what can't be opened. Reads one record at a time, since several large ones exceed a
 * phone's memory. The open one isn't read: its page couldn't save meanwhile.
 */
export async function listProjects(open?: ProjectRow): Promise<ProjectList> {
  const rows = new Map<IDBValidKey, ProjectRow>(open && [[open.id, open]]);
  const damaged: Omit<BrokenProject, 'title' | 'row'>[] = [];
  const boards = await openLegacyBoardStore().catch(() => undefined);
  const boardIds = (await boards?.getAllKeys('boards')) ?? [];
  const readBoard = async (id: IDBValidKey): Promise<unknown> =>
    (await openLegacyBoardStore()).get('boards', id).catch(() => undefined);
  const projects = await openProjectStore();
  // A project whose record is gone still has its row in the catalog.
  const reading = projects.transaction(['projects', 'catalog']);
  const keys = ['projects', 'catalog'].map((name) => reading.objectStore(name).getAllKeys());
  const ids = new Set((await Promise.all(keys)).flat());
  const stores = [
    { from: 'projects', ids, read: readProject, validate: openRecord },
    { from: 'boards', ids: boardIds, read: readBoard, validate: validateBoardTree },
  ] as const;
  for (const { from, ids, read, validate } of stores) {
    for (const id of ids) {
      // Skips projects that were saved in the new store since.
      if (rows.has(id)) continue;
      const record = await read(id);
      try {
        rows.set(id, rowOf(validate(record)));
      } catch (error) {
        damaged.push({ id: String(id), from, reason: errorCode(error), record });
      }
    }
  }
  damaged.unshift(...(await readDamagedChanges()));
  const describe = async (entry: (typeof damaged)[number]): Promise<BrokenProject> => {
    const row: ProjectCatalogRow | undefined = await projects.get('catalog', entry.id).catch(() => undefined);
    return { ...entry, title: rows.get(entry.id)?.title ?? row?.title ?? '', row };
  };
  const broken = await Promise.all(damaged.map(describe));
  return { projects: [...rows.values()].sort(newestFirst), broken };
}

async function readProject(id: IDBValidKey): Promise<unknown> {
  const { record, lost } = await readProjectState(id);
  // Otherwise the person wouldn't hear of lost changes before the project is opened.
  if (lost.length > 0) await setDamageAside(String(id)).catch(() => {});
  return record;
}

/** The fields of a project for lists. It counts the elements of all its boards. */
export function rowOf(project: BoardDocument): ProjectRow {
  const { id, title, updatedAt, isTemplate } = project;
  return { id, title, updatedAt, isTemplate, count: countNodes(project) };
}

const newestFirst = (a: ProjectRow, b: ProjectRow) =>
  a.updatedAt < b.updatedAt ? 1 : a.updatedAt > b.updatedAt ? -1 : 0;
