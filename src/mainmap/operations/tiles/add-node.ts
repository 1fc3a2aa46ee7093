import { textForLocale } from '../../../base/languages';
import { freeName } from '../../../base/text';
import { blockMotif } from '../../../content/looks/motif-names';
import { createOperation, getBlock } from '../../../model/blocks/registry';
import { createNode } from '../../../model/board/create';
import { nodeMotif } from '../../../model/board/node-motif';
import { nearestFreeCell } from '../../../model/board/tile-grid';
import type { BoardNode, GridCell, NodeKind } from '../../../model/board/types';
import { putIntoCategory } from '../../../model/categories/category-members';
import { definitionNodeFields } from '../../../model/edit/definition-nodes';
import { editRoot } from '../../../model/edit/edit-root';
import { createAtEnd } from '../../../model/edit/placing/place-at-end';
import { placeNode } from '../../../model/edit/placing/place-node';
import { selectElements } from '../../../model/edit/select-elements';
import { functionDefinitions } from '../../../model/graph/function-definitions';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../../model/records/element-presentation';
import { cellKey, MIDDLE_CELL } from '../../../model/records/grid-cell';
import { pageLocale } from '../../../shell/language/page-locale';
import { changeProject } from '../../../ui/change-project';
import { iconGround } from '../../../ui/tiles/tile-art';
import { currentCategory, isPaired } from '../../camera/current-view';
import { showElement } from '../../camera/move-camera';
import { findItem, openItem } from '../../items/find-item';
import { itemSource } from '../../items/item-source';
import { cellsInUse } from '../../items/order-items';
import type { MapHandle } from '../../state/map-handle';
import { select, selectNewest } from '../../state/selector';
import { openFullLine, openSmallLine } from '../places/open-line';
import { placeForNew, placeNew } from './place-new';

/** The free cell nearest to the picture of the board, relative to the board's origin. */
export function roomForNew(map: MapHandle): GridCell {
  const { board } = map.host();
  const { col, row } = board.mainmap?.spatial?.origin ?? MIDDLE_CELL;
  const taken = cellsInUse(select(map, itemSource));
  const cell = nearestFreeCell(new Set(taken.map(cellKey)), { col: col + 1, row });
  return { col: cell.col - col, row: cell.row - row };
}

/** New elements look like all that have no picture: a drawing on the soft ground of its kind. */
const PLAIN_GROUND = '#ece0d1';
const PAPER_CORNER = 12;

/** Adds an element where the person is on the board on show, or in the tutorial to the current category. Returns its id. */
export function addMapNode(map: MapHandle, kind: NodeKind, fields: Partial<BoardNode>): string | undefined {
  const host = map.host();
  if (select(map, isPaired)) {
    const looks = { fill: '#fffdf8', color: '#214f40', radius: 20, customElement: true };
    const node = createAtEnd(host.getRoot(), kind, { ...looks, ...fields });
    const categoryId = select(map, currentCategory).id;
    const added = changeProject(host, (root) =>
      editRoot(root, (draft) => putIntoCategory(draft, categoryId, [placeNode(draft, node)])),
    );
    return added && node.id;
  }
  const { createAxis, createSteps } = map.store.getState();
  const cell = roomForNew(map);
  const place = placeForNew(map);
  const nodeId = host.onAdd(kind, {
    fill: iconGround(nodeMotif(createNode(kind, 0, 0, fields))) ?? PLAIN_GROUND,
    radius: PAPER_CORNER,
    animation: 'emerge',
    w: 240,
    h: 240,
    tileFormat: 'square',
    elementPresentation: { axis: createAxis, steps: createSteps, surface: 'inner' },
    ...fields,
    reactiveCell: cell,
    x: cell.col * 360,
    y: cell.row * 280,
  });
  if (nodeId !== undefined) placeNew(map, [{ boardId: host.getBoard().id, nodeId }], place);
  return nodeId;
}

/**
 * Shows a new element on the current plane. The elements plane only shows selected elements, so it is selected first: in
 * the step that has just made it, or in one of its own when it was there before.
 */
export function openCreatedNode(
  map: MapHandle,
  nodeId: string | undefined,
  open = openSmallLine,
  wasThere = false,
): void {
  if (nodeId === undefined) return;
  const host = map.host();
  const boardId = host.getBoard().id;
  if (map.store.getState().level === 2) {
    const undoKey = wasThere ? '' : 'join';
    changeProject(host, (root) => selectElements(root, [{ boardId, nodeId }], []), { undoKey });
  }
  showElement(map, nodeId);
  const item = selectNewest(map, (state, newest) => findItem(state, newest, nodeId));
  if (item) open(map, item);
}

/** Adds a function block as an element, which may show as a tool. */
export function createBlockNode(map: MapHandle, type: string, role?: 'tool'): void {
  const block = getBlock(type);
  if (!block) return;
  const fields: Partial<BoardNode> = {
    customElement: true,
    text: freeName(
      textForLocale(block.title, pageLocale()),
      map
        .host()
        .getBoard()
        .nodes.map(({ text }) => text),
    ),
    symbol: block.symbol,
    operation: createOperation(type),
    elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, motif: blockMotif(type), ...(role && { role }) },
  };
  // A block has nothing to read: one goes on with its fields.
  openCreatedNode(map, addMapNode(map, 'note', fields), openFullLine);
}

/** The concepts that hold others. */
const ORDERS: readonly string[] = ['ordnung', 'rekursion'];

/** Adds a concept as an element. */
export function createConceptNode(map: MapHandle, conceptId: string): void {
  const concept = functionDefinitions().find(({ id }) => id === conceptId);
  if (!concept) return;
  const fields = definitionNodeFields(concept, pageLocale(), map.host().getBoard());
  openCreatedNode(map, addMapNode(map, ORDERS.includes(concept.key) ? 'map' : 'note', fields));
}

/** Asks for files, which go where the person is. On the plane of the elements they are chosen for it as well. */
export async function addFiles(map: MapHandle, kind: string, surface?: 'inner' | 'profile'): Promise<void> {
  const isProfile = select(map, openItem)?.system === 'profile';
  const isChosen = surface === undefined && !isProfile && map.store.getState().level === 2;
  const place = placeForNew(map);
  const added = await map.host().onFiles(kind, roomForNew(map), surface ?? (isProfile ? 'profile' : 'inner'), isChosen);
  if (added && !isProfile && !surface) placeNew(map, added, place);
}
