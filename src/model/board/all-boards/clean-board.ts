import { once } from '../../../base/memoize';
import type { MainmapDocument } from '../../records/map/mainmap-document';
import { createNode } from '../create';
import { namedFiles } from '../files/named-files';
import { shownFileId } from '../files/shown-file';
import { plainTitle } from '../shown-title';
import type { BoardAsset, BoardDocument, BoardEdge, BoardNode, BoardStroke } from '../types';
import { validateBoardTree } from '../validate-tree';

// Only the listed fields are shared: fields added to boards later stay private until they are listed here.

const EDGE_FIELDS = ['id', 'from', 'to', 'label', 'effect', 'source', 'style', 'color', 'width', 'date'] as const;
const ASSET_FIELDS = ['id', 'name', 'mime', 'src'] as const satisfies (keyof BoardAsset)[];

/** Looks, texts and sub-board of a node; no roles, notes, appointments or evidence. */
const nodeFields = once(() => {
  const { ruvKind: _, ruvGroup: __, ...shown } = createNode('note', 0, 0);
  const more = ['submapId', 'tileFormat', 'reactiveCell', 'elementPresentation'] as const;
  return [...(Object.keys(shown) as (keyof BoardNode)[]), ...more];
});

function pick<T extends object, Field extends keyof T>(record: T, fields: readonly Field[]): Pick<T, Field> {
  const present = fields.filter((field) => record[field] !== undefined);
  return Object.fromEntries(present.map((field) => [field, record[field]])) as Pick<T, Field>;
}

/** A copy of a project with only what is needed to show it. */
export function cleanBoardForSharing(root: BoardDocument): BoardDocument {
  return cleanBoard(validateBoardTree(root));
}

function cleanBoard(board: BoardDocument): BoardDocument {
  const { format, version, id, title, createdAt, updatedAt, view, background, snap, mainmap } = board;
  const nodes = board.nodes.map((node) => {
    // Others get no definition, beside which a name of its own could stand.
    return { ...(pick(node, nodeFields()) as BoardNode), text: plainTitle(node), assetId: shownFileId(node, board) };
  });
  const opened = new Set(nodes.map(({ submapId }) => submapId));
  const maps = board.maps?.filter((map) => opened.has(map.id)).map(cleanBoard);
  const used = new Set([...nodes.flatMap(shownFiles), mainmap?.appearance?.inner?.backgroundAssetId]);
  const files = Object.values(board.assets).flatMap((asset) => (used.has(asset.id) ? pick(asset, ASSET_FIELDS) : []));
  return {
    format,
    version,
    id,
    title,
    isTemplate: false,
    createdAt,
    updatedAt,
    nodes,
    edges: board.edges.map((edge): BoardEdge => pick(edge, EDGE_FIELDS)),
    strokes: board.strokes.map(cleanStroke),
    assets: filesNamedFor(nodes, files),
    view,
    background,
    snap,
    ...(maps?.length && { maps }),
    ...(mainmap && { mainmap: cleanMainmap(mainmap) }),
  };
}

/** The files of a board by their ids. See `namedFiles`. */
export function filesNamedFor(nodes: readonly BoardNode[], files: readonly BoardAsset[]): BoardDocument['assets'] {
  const elements = nodes.map((node) => [node.text, shownFiles(node)] as const);
  return Object.fromEntries(namedFiles(files, elements).map((file) => [file.id, file]));
}

const shownFiles = ({ assetId, elementPresentation }: BoardNode): (string | undefined)[] => [
  assetId,
  elementPresentation?.cover?.assetId,
  elementPresentation?.wallpaperAssetId,
];

const cleanStroke = ({ id, color, width, opacity, brush, points }: BoardStroke): BoardStroke => ({
  id,
  color,
  width,
  opacity,
  brush,
  points: points.map(({ x, y }) => ({ x, y })),
});

const cleanMainmap = ({ version, theme, centerId, ownerName, appearance }: MainmapDocument): MainmapDocument => ({
  version,
  theme,
  ...(centerId && { centerId }),
  ...(ownerName && { ownerName }),
  ...(appearance?.inner && { appearance: { inner: appearance.inner } }),
});
