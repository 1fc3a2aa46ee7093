import { jsonSize } from '../../../base/files/json-size';
import { memoizeWeak } from '../../../base/memoize';
import { structureOf } from '../../graph/structure';
import type { ProjectGraph } from '../../graph/types';
import type { MainmapDocument } from '../../records/map/mainmap-document';
import type { BoardAsset, BoardDocument, BoardEdge, BoardNode, BoardStroke } from '../types';

// A project is stored as a graph that also contains its boards. Its size is estimated here without creating it, so that
// an edit that couldn't be saved is refused at once. After an edit only new records are counted.

/** The number of characters in the data of a board's files. */
export const mediaOf = memoizeWeak((assets: BoardDocument['assets']): number => {
  let characters = 0;
  for (const { src } of Object.values(assets)) characters += src.length;
  return characters;
});

/** The approximate size in bytes of a project's stored JSON text. */
export function storedSize(root: BoardDocument): number {
  const ofRoot = boardSize(root) + (root.ruvCore ? graphSize(root.ruvCore) : 0);
  return (root.maps ?? []).reduce((size, map) => size + storedSize(map), ofRoot);
}

/** Cached by its lists, since every edit creates new boards up to the root. */
function boardSize(board: BoardDocument): number {
  const { nodes, edges, strokes, assets, mainmap, maps: _, ruvCore: __, ...settings } = board;
  const records = nodesSize(nodes) + edgesSize(edges) + strokesSize(strokes) + assetsSize(assets);
  return records + (mainmap ? mainmapSize(mainmap) : 0) + jsonSize(settings);
}

/** An estimate, since counting the names of thousands of records takes too long. */
const tableSize = memoizeWeak((table: Readonly<Record<string, object>>): number => {
  let size = 0;
  for (const name of Object.keys(table)) size += name.length + 8 + jsonSize(table[name]);
  return size;
});

const mainmapSize = memoizeWeak(({ functionalWorkspace, standardOrders, ...settings }: MainmapDocument): number => {
  const { assignments = {}, records = {}, ...workspace } = functionalWorkspace ?? {};
  const tables = [assignments, records, standardOrders?.records ?? {}];
  return tables.reduce((size, table) => size + tableSize(table), jsonSize(settings) + jsonSize(workspace));
});

const sumOf = <T extends object>(sizeOf: (entry: T) => number) =>
  memoizeWeak((entries: readonly T[]): number => entries.reduce((sum, entry) => sum + sizeOf(entry), 0));

/** The graph repeats a node's texts, and contains its id several times. */
const nodesSize = sumOf(
  memoizeWeak((node: BoardNode): number => {
    const { text, body, source, personalNotes, operation, dictra, word, ruvEvidence } = node;
    const words = [text, body, source, personalNotes, operation, dictra, word, ruvEvidence];
    return jsonSize(node) + jsonSize(words.filter((part) => part !== undefined)) + 200;
  }),
);

/** An edge is stored as a connection, as its look and as a relation. */
const edgesSize = sumOf((edge: BoardEdge) => 3 * jsonSize(edge));

/** Points have similar lengths, so a sample is enough. */
const strokesSize = sumOf(
  memoizeWeak(({ id, points }: BoardStroke): number => {
    const sample = points.filter((_, at) => at % 50 === 0);
    return id.length + 100 + (sample.length && (jsonSize(sample) / sample.length) * points.length);
  }),
);

const fileSize = memoizeWeak((asset: BoardAsset) => asset.src.length + jsonSize({ ...asset, src: '' }));

const assetsSize = memoizeWeak((assets: BoardDocument['assets']) =>
  Object.values(assets).reduce((sum, asset) => sum + fileSize(asset), 0),
);

/** Parts that only the graph contains: observations, calculations, runs, and relations between boards. */
const graphSize = memoizeWeak(({ relations, structure, project }: ProjectGraph): number => {
  if (!project) return 0;
  const { links, extensions: _, vanta: __, ...records } = project;
  const { memberships: ___, ...observed } = structureOf({ structure });
  return jsonSize(records) + jsonSize(observed) + jsonSize(relations.filter(({ id }) => !Object.hasOwn(links, id)));
});
