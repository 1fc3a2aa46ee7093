import { type LocalizedText, sameText } from '../../base/languages';
import { type GridSlot, packGridSlots } from '../board/tile-grid';
import type { TileSpan } from '../board/types';
import { MIDDLE_CELL } from '../records/grid-cell';

/** A built-in folder of the main map. */
export interface MapFolder {
  id: string;
  title: LocalizedText;
  motif: string;
  entries: readonly FolderEntry[];
}

interface EntryFace {
  id: string;
  title: LocalizedText;
  motif: string;
  span?: TileSpan;
}

export interface SubfolderEntry extends EntryFace {
  /** The folder that it opens. */
  folder: string;
}

interface SystemEntry extends EntryFace {
  system: string;
  view?: number;
}

export interface ToolEntry extends EntryFace {
  /** The type of its function block. */
  operation: string;
}

export interface ConceptEntry extends EntryFace {
  /** The id of its definition. */
  catalogId: string;
}

export type FolderEntry = SubfolderEntry | SystemEntry | ToolEntry | ConceptEntry;

export type FolderRegistry = ReadonlyMap<string, MapFolder>;

const LONGEST_PATH = 4;
/** Folders that can be opened from every level of the map. */
const ENTRANCES: readonly string[] = ['apps', 'planner', 'folders'];

export function systemFolderEntry(name: string, title: LocalizedText, motif: string, system: string): SystemEntry {
  return { id: `@${name}`, title, motif, system };
}

/** The valid beginning of a stored path. */
export function validateFolderPath(path: unknown, registry: FolderRegistry): string[] {
  if (!Array.isArray(path) || path.length > LONGEST_PATH) return [];
  const kept: string[] = [];
  let folder = registry.get('root');
  for (const id of path as unknown[]) {
    if (typeof id !== 'string' || !registry.has(id)) break;
    const isReachable = folder?.entries.some((entry) => 'folder' in entry && entry.folder === id);
    if (!isReachable && (kept.length > 0 || !ENTRANCES.includes(id))) break;
    kept.push(id);
    folder = registry.get(id);
  }
  return kept;
}

const PROFILE_HEAD: SystemEntry = {
  ...systemFolderEntry('profile', sameText('Profil'), 'profile', 'profile'),
  view: 1,
};

/** The centre tile of a folder's page. */
export function folderHeadEntry({ id, title, motif }: MapFolder): FolderEntry {
  return id === 'toolbox' ? PROFILE_HEAD : { id: `@folder:${id}`, title, motif, folder: id };
}

/** Within a path the entries surround the folder's own tile; on the top level they form one row. */
export function layoutFolderEntries(
  folder: MapFolder,
  withHead: boolean,
): GridSlot<{ id: string; entry: FolderEntry }>[] {
  if (withHead) {
    const entries = folder.entries.map((entry) => ({ id: entry.id, entry, span: entry.span }));
    return packGridSlots(entries, [MIDDLE_CELL]);
  }
  return packGridSlots(folder.entries.map((entry, i) => ({ id: entry.id, entry, slot: { col: i, row: 0 } })));
}
