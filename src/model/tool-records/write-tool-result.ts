import { refuse } from '../../base/refuse';
import { createEdge, createNode } from '../board/create';
import { filesInUse } from '../board/files/element-files';
import { COVER_CELLS } from '../board/tile-grid';
import { flattenBoardTree } from '../board/tree';
import type { BoardDocument, BoardEdge, BoardNode } from '../board/types';
import { type Draft, withResult } from '../edit/edit-root';
import { entryRef } from '../edit/element-index';
import { updateRecord } from '../edit/update-record';
import { editElement } from '../element/edit-element';
import { archive } from '../element/marks';
import { changeStandardRecord, chosenOrders } from '../element/standard-record';
import { WORK_PASS_SOURCE_PREFIX } from '../element/text/work-pass';
import { assetUrl, withAsset } from '../files/board-asset';
import { DEFAULT_ELEMENT_PRESENTATION, type ElementPresentation } from '../records/element-presentation';
import type { ElementRef } from '../records/element-ref';
import { cellKey } from '../records/grid-cell';
import { CONTAIN_CROP } from '../records/image-crop';
import { createInOrder } from '../standard-orders/standard-elements';
import {
  checkToolDraft,
  checkToolText,
  newToolAsset,
  TOOL_ASSET_PREFIX,
  type ToolRecord,
  type ToolResult,
  type ToolResultChild,
  toolNodeFields,
} from './tool-result';

const MOST_CHILDREN = 100;
const MOST_RELATIONS = 180;

/** Children lie in rows of three on the element's board. */
const COLUMNS = 3;
const GRID = 280;

/** On the map they lie in the same order around the board's picture, which has the middle column. */
const MAP_CELLS = Array.from({ length: MOST_CHILDREN + COVER_CELLS.length }, (_, at) => ({
  col: (at % COLUMNS) - 1,
  row: Math.floor(at / COLUMNS),
})).filter((cell) => !COVER_CELLS.some((cover) => cellKey(cover) === cellKey(cell)));

/**
 * Writes what a tool hands over as a new element of a standard order. The element of a work pass that exists already is
 * updated in its place.
 */
export function putToolResult(draft: Draft, result: ToolResult): ElementRef {
  checkToolDraft(result);
  const { children = [], relations = [], source, category = 'knowledge' } = result;
  if (children.length > MOST_CHILDREN || relations.length > MOST_RELATIONS) refuse('tool-limit');
  if (relations.length > 0 && children.length === 0) refuse('tool-relation');
  children.forEach(checkToolDraft);

  const existing = source?.startsWith(WORK_PASS_SOURCE_PREFIX) ? elementOfSource(draft.tree, source) : undefined;
  if (!existing) return createElement(draft, result);
  if (children.length > 0) refuse('tool-update-shape');
  updateElement(draft, existing, result);
  changeStandardRecord(draft, existing, { categories: [...new Set([...chosenOrders(draft, existing), category])] });
  archive(draft, existing, false);
  return existing;
}

export const writeToolResult = withResult(putToolResult);

/** The first element with the source, in tree order. Copies may have the same. */
function elementOfSource(root: BoardDocument, source: string): ElementRef | undefined {
  const entry = flattenBoardTree(root).find(({ node }) => node.source === source);
  return entry && entryRef(entry);
}

function createElement(draft: Draft, result: ToolResult): ElementRef {
  const { title, body, children = [], category = 'knowledge' } = result;
  const kind = children.length > 0 || result.kind === 'map' ? 'map' : 'note';
  const ref = createInOrder(draft, category, { text: title, body, kind });
  draft.adjustNode(ref, { ...toolNodeFields(result), ...storeToolAsset(draft, ref.boardId, result) });
  const { submapId } = draft.find(ref)!.node;
  if (submapId && children.length > 0) fillBoard(draft, ref, submapId, result);
  return ref;
}

function updateElement(draft: Draft, ref: ElementRef, result: ToolResult): void {
  const { node, board } = draft.find(ref)!;
  // With the same picture it keeps the crop and the cover that the person has chosen since.
  const isSamePicture = result.asset?.src === assetUrl(node.assetId, board);
  const stored = isSamePicture ? undefined : storeToolAsset(draft, ref.boardId, result);
  // Its tags and colours may be the person's by now.
  const words = { text: result.title, body: result.body };
  const elementPresentation = stored && { ...node.elementPresentation, ...stored.elementPresentation };
  editElement(draft, ref, { ...words, ...(stored && { ...stored, elementPresentation }) });
  if (stored && node.assetId.startsWith(TOOL_ASSET_PREFIX)) removeUnusedAsset(draft, ref.boardId, node.assetId);
}

type PictureFields = Pick<BoardNode, 'kind' | 'assetId'> & { elementPresentation: ElementPresentation };

/** Stores the record's picture, if it has one, and returns the fields of an element that shows it. */
function storeToolAsset(draft: Draft, boardId: string, { asset }: ToolRecord): PictureFields | undefined {
  if (!asset) return undefined;
  const stored = newToolAsset(asset);
  draft.changeBoard(boardId, (board) => withAsset(board, stored));
  return { kind: 'image', assetId: stored.id, elementPresentation: toolImagePresentation(stored.id) };
}

const toolImagePresentation = (assetId: string): ElementPresentation => ({
  ...DEFAULT_ELEMENT_PRESENTATION,
  motif: 'image',
  cover: { assetId, crop: { ...CONTAIN_CROP } },
});

function removeUnusedAsset(draft: Draft, boardId: string, id: string): void {
  if (filesInUse(draft.root).get(boardId)!.has(id)) return;
  draft.changeBoard(boardId, (board) => {
    const { [id]: _, ...assets } = board.assets;
    return { ...board, assets };
  });
}

/** Puts the children of a result on its board, with their connections. */
function fillBoard(draft: Draft, parent: ElementRef, boardId: string, result: ToolResult): void {
  const { children = [], relations = [], source = '' } = result;
  const ids = new Map<string, string>();
  const nodes = children.map((child, index) => {
    const key = child.key || String(index);
    if (ids.has(key)) refuse('tool-node-key');
    const node = childNode(draft, boardId, child, index);
    ids.set(key, node.id);
    return node;
  });
  const edges = relations.map(({ from, to, label }): BoardEdge => {
    const [start, end] = [ids.get(from), ids.get(to)];
    if (!start || !end || start === end) return refuse('tool-relation');
    const style = { style: 'line', color: '#315b49' } as const;
    return createEdge(start, end, { ...style, label: checkToolText(label, 200, true), source });
  });
  draft.changeBoard(boardId, (board) => ({ ...board, nodes, edges }));
  // Otherwise they would lie beside the result among the person's elements.
  for (const { id } of nodes) updateRecord(draft, { boardId, nodeId: id }, { packageParent: parent });
}

function childNode(draft: Draft, boardId: string, child: ToolResultChild, index: number): BoardNode {
  const place = { x: (index % COLUMNS) * GRID, y: Math.floor(index / COLUMNS) * GRID };
  const fields = { ...toolNodeFields(child), ...storeToolAsset(draft, boardId, child), reactiveCell: MAP_CELLS[index] };
  return createNode(fields.kind ?? 'note', place.x, place.y, fields);
}
