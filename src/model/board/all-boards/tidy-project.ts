import { patched } from '../../../base/patched';
import { boardOfScope, type MainmapDocument } from '../../records/map/mainmap-document';
import { mapEntries, mapTable } from '../../records/map/map-references';
import type { PairedCategories } from '../../records/map/paired-categories';
import { listBoards } from '../board-path';
import { neededFiles } from '../files/element-files';
import { isDefinitionBound } from '../node-definition';
import { flattenBoardTree } from '../tree';
import type { BoardDocument } from '../types';
import { withoutFormerInputs } from './former-inputs';
import { mapBoards } from './map-boards';

/**
 * Removes what a project keeps of deleted things: unused files, empty boards without a portal, words that no element has,
 * what function blocks remember of them, and the logs of programs, which nothing shows. Call it when a project is opened,
 * until when a deletion can be undone, and before it leaves as a file: whoever gets that must not find there what was
 * deleted.
 */
export function tidyProject(root: BoardDocument): BoardDocument {
  return withoutFormerInputs(withoutFormerTexts(withoutFormerNames(withoutUnusedFiles(withoutLostBoards(root)))));
}

/**
 * Earlier versions kept a name from the map beside the title, and still showed it there when the title had been changed
 * elsewhere. Only words and concepts have such a name.
 */
const withoutFormerNames = (root: BoardDocument): BoardDocument =>
  mapBoards(root, (board) => {
    const nodes = mapEntries(board.nodes, (node) => {
      const { text, elementPresentation } = node;
      const isFormer = elementPresentation?.name && text.trim() && !isDefinitionBound(node);
      return isFormer ? { ...node, elementPresentation: patched(elementPresentation, { name: undefined }) } : node;
    });
    return patched(board, { nodes });
  });

function withoutFormerTexts(root: BoardDocument): BoardDocument {
  const { ruvCore } = root;
  const project = ruvCore?.project;
  if (!project) return root;
  const { runs, vanta } = project;
  const inUse = new Set(flattenBoardTree(root).map(({ node }) => node.word?.id));
  const entries = vanta && mapEntries(vanta.entries, (entry) => (inUse.has(entry.id) ? entry : null));
  const tidied = patched(project, {
    runs: mapEntries(runs, () => null),
    timeRuns: undefined,
    vanta: vanta && patched(vanta, { entries }),
  });
  return patched(root, { ruvCore: patched(ruvCore, { project: tidied }) });
}

function withoutUnusedFiles(root: BoardDocument): BoardDocument {
  const needed = neededFiles(root);
  return mapBoards(root, (board) => {
    const files = needed.get(board.id)!;
    return patched(board, { assets: mapTable(board.assets, (id, asset) => [files.has(id) ? id : null, asset]) });
  });
}

/** Removes the boards of removed orders on which nothing is left. */
export function withoutLostBoards(root: BoardDocument): BoardDocument {
  const named = namedBoards(root);
  const tidied = withoutLostMaps(root, named);
  if (tidied === root) return root;
  const left = new Set(listBoards(tidied).map(({ id }) => id));
  const lost = new Set(listBoards(root).flatMap(({ id }) => (left.has(id) ? [] : id)));
  return mapBoards(tidied, (board) => {
    const scopes = board.mainmap?.priorityScopes;
    if (!board.mainmap || !scopes) return board;
    const priorityScopes = mapTable(scopes, (key, scope) => [lost.has(boardOfScope(key)) ? null : key, scope]);
    return patched(board, { mainmap: patched(board.mainmap, { priorityScopes }) });
  });
}

/** Starts with the innermost boards, so that a board counts as empty when all its sub-boards are removed. */
function withoutLostMaps(board: BoardDocument, named: ReadonlySet<string>): BoardDocument {
  const opened = new Set(board.nodes.map(({ submapId }) => submapId));
  const maps =
    board.maps &&
    mapEntries(board.maps, (entry) => {
      const map = withoutLostMaps(entry, named);
      return isEmpty(map) && !opened.has(map.id) && !named.has(map.id) ? null : map;
    });
  return patched(board, { maps: maps === board.maps || maps?.length ? maps : undefined });
}

const isEmpty = ({ nodes, strokes, maps = [] }: BoardDocument): boolean =>
  nodes.length + strokes.length + maps.length === 0;

/** Boards that something refers to: those in use without a portal, and the subjects of notes. */
const namedBoards = (root: BoardDocument): ReadonlySet<string> =>
  new Set([
    ...boardsWithoutPortal(root),
    ...listBoards(root).flatMap(({ nodes }) => nodes.flatMap(({ noteFor }) => noteFor?.board ?? [])),
  ]);

/** Boards with something on them that nothing opens any more, by the board on which that will lie. */
export function strandedBoards(root: BoardDocument): ReadonlyMap<string, readonly BoardDocument[]> {
  const inUse = boardsWithoutPortal(root);
  const stranded = new Map<string, BoardDocument[]>();
  const visit = (board: BoardDocument, hostId: string): void => {
    const opened = new Set(board.nodes.map(({ submapId }) => submapId));
    for (const map of board.maps ?? []) {
      const isStranded = !opened.has(map.id) && !inUse.has(map.id);
      if (isStranded && map.nodes.length + map.strokes.length > 0)
        stranded.set(hostId, [...(stranded.get(hostId) ?? []), map]);
      visit(map, isStranded ? hostId : map.id);
    }
  };
  visit(root, root.id);
  return stranded;
}

/**
 * Boards that need no element to open them: the draft of the public map, and the levels and orders of observations.
 * What the map remembers of a removed order, such as its colour, doesn't count.
 */
function boardsWithoutPortal(root: BoardDocument): ReadonlySet<string> {
  const { structure, project } = root.ruvCore ?? {};
  return new Set([
    ...listBoards(root).flatMap(({ mainmap }) => (mainmap ? boardsNamedIn(mainmap) : [])),
    ...(structure?.events ?? []).map(({ order }) => order),
    ...(project?.dynamics?.levels ?? []).map(({ order }) => order),
  ]);
}

const boardsNamedIn = ({ publicMapId, cleanStart }: MainmapDocument): string[] => [
  publicMapId ?? '',
  cleanStart?.bibCategoryId ?? '',
  ...categoryIds(cleanStart?.previousCategories),
];

function categoryIds(categories: PairedCategories | undefined): string[] {
  if (!categories) return [];
  const { order, hidden, ...tables } = categories;
  return [...order, ...hidden, ...Object.values(tables).flatMap((table) => Object.keys(table))];
}
