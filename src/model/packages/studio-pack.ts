import { isIsoDate, isReadableTime, localDateOf, utcText } from '../../base/dates';
import { groupBy } from '../../base/group-by';
import { generateId } from '../../base/ids';
import { refuse } from '../../base/refuse';
import { createBoard, createNode } from '../board/create';
import { flattenBoardTree } from '../board/tree';
import type { BoardAsset, BoardDocument, BoardNode, GridCell, NodeKind } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { graphToBoardTree } from '../convert/graph-to-board-tree';
import { type Draft, onRoot } from '../edit/edit-root';
import { updateRecord } from '../edit/update-record';
import type { GraphRelation } from '../graph/types';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import type { Evidence } from '../records/evidence';
import { DEFAULT_IMAGE_CROP } from '../records/image-crop';
import { BOARD_LIMITS } from '../records/limits';
import type { StudioElementType } from '../records/studio-style';
import { type ElementPack, type StudioElement, validateElementPack } from './element-pack';

/** Converts a pack to a project: one board per map, with the elements in rows of three. */
export function boardFromElementPack(value: unknown): BoardDocument {
  const pack = validateElementPack(value);
  const nodeIds = new Map(pack.elements.map(({ id }) => [id, generateId()]));
  const children = groupBy(pack.elements, ({ parentId }) => parentId);

  const build = (title: string, parentId: string): BoardDocument => {
    const elements = children.get(parentId) ?? [];
    if (elements.length > BOARD_LIMITS.nodes) refuse('limit');
    const maps = new Map(
      elements.filter(({ type }) => type === 'map').map((element) => [element.id, build(element.name, element.id)]),
    );
    const made = elements.map((element, index) => makeNode(element, pack, nodeIds.get(element.id)!, index));
    const nodes = made.map(({ node }, index) => ({ ...node, ...portalFields(maps.get(elements[index]!.id)) }));
    const assets = Object.fromEntries(made.flatMap((entry) => entry.assets.map((asset) => [asset.id, asset])));
    return { ...createBoard(title), nodes, assets, ...(maps.size > 0 && { maps: [...maps.values()] }) };
  };

  const tree = validateBoardTree(build(pack.name, ''));
  return collectAll(withRelations(tree, pack, nodeIds));
}

/** Puts the elements into the collection, with maps as folders. Otherwise no page would show them. */
const collectAll = onRoot((draft: Draft) => {
  const { root } = draft;
  const portals = new Map(
    flattenBoardTree(root).map(({ board, node }) => [node.submapId, { boardId: board.id, nodeId: node.id }]),
  );
  for (const { board, node } of flattenBoardTree(root)) {
    const packageParent = board.id === root.id ? null : portals.get(board.id);
    const folder = node.submapId ? { personalCategory: true } : {};
    updateRecord(draft, { boardId: board.id, nodeId: node.id }, { packageParent, ...folder });
  }
});

const portalFields = (map: BoardDocument | undefined): Partial<BoardNode> => (map ? { submapId: map.id } : {});

/** Media without an embedded file link to their address. */
const KINDS: Readonly<Record<StudioElementType, NodeKind>> = {
  website: 'link',
  document: 'link',
  goal: 'note',
  reminder: 'note',
  note: 'note',
  image: 'image',
  video: 'video',
  audio: 'audio',
  task: 'task',
  map: 'map',
};

const MEDIA: readonly NodeKind[] = ['image', 'video', 'audio'];

const isData = (url: string): boolean => url.startsWith('data:');

function makeNode(
  element: StudioElement,
  { theme }: ElementPack,
  id: string,
  index: number,
): { node: BoardNode; assets: BoardAsset[] } {
  const { name, type, text, url, iconUrl, icon, tags, priority, layers } = element;
  const style = element.style ?? theme;
  const picture = isData(iconUrl) ? fileOf(iconUrl, `${name} icon`, 'image/png') : undefined;
  const file = isData(url) ? fileOf(url, name, 'application/octet-stream') : undefined;
  const kind = KINDS[type];
  const column = index % 3;
  const row = Math.floor(index / 3);
  const cell: GridCell = { col: column + 1, row };
  const node = createNode(MEDIA.includes(kind) && !file ? 'link' : kind, column * 360, row * 280, {
    id,
    text: name,
    body: text,
    url: url.startsWith('https:') ? url : '',
    symbol: icon,
    fill: style.bg,
    fill2: style.bg2,
    gradient: style.fill === 'gradient',
    color: style.fg,
    stroke: style.accent,
    strokeWidth: style.border,
    radius: style.radius,
    font: style.font,
    fontSize: style.textSize,
    bold: style.weight >= 600,
    align: style.align,
    priority,
    tags,
    assetId: file?.id ?? '',
    reactiveCell: cell,
    elementPresentation: {
      ...DEFAULT_ELEMENT_PRESENTATION,
      studio: { type, style, layers, iconUrl },
      ...(picture && { cover: { assetId: picture.id, crop: DEFAULT_IMAGE_CROP } }),
    },
    ...datesOf(element),
  });
  return { node, assets: [picture, file].filter((asset) => asset !== undefined) };
}

function fileOf(src: string, name: string, usualType: string): BoardAsset {
  const [, mime = usualType] = /^data:([^;,]+);/.exec(src.slice(0, 200)) ?? [];
  return { id: generateId(), name, mime, src };
}

/** A date without a time is due on that day, wherever the person is. */
function datesOf({ due }: StudioElement): Partial<BoardNode> {
  if (!due) return {};
  if (isIsoDate(due)) return { start: due, reminderEnabled: false };
  if (!isReadableTime(due)) refuse('pack-date');
  const time = Date.parse(due);
  return { moment: utcText(time), start: localDateOf(time), reminderEnabled: false };
}

const PACK_EVIDENCE: Evidence = {
  source: 'Element Foundry',
  location: 'Imported pack',
  confidence: null,
  status: 'proposed',
};

/** Relations may connect different boards, which only the project graph can store. */
function withRelations(tree: BoardDocument, pack: ElementPack, nodeIds: ReadonlyMap<string, string>): BoardDocument {
  const graph = boardTreeToGraph(tree);
  const graphIds = new Map(Object.entries(graph.project?.links ?? {}).map(([id, { local }]) => [local, id]));
  const graphIdOf = (element: string) => graphIds.get(nodeIds.get(element) ?? '');
  const relations = pack.elements.flatMap((element) =>
    element.relations.flatMap(({ target, label }): GraphRelation | [] => {
      const [from, to] = [graphIdOf(element.id), graphIdOf(target)];
      return from && to ? { id: generateId(), from, to, label, effect: '', evidence: PACK_EVIDENCE } : [];
    }),
  );
  return graphToBoardTree({ ...graph, relations: [...graph.relations, ...relations] });
}
