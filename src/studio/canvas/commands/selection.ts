import { textForLocale } from '../../../base/languages';
import { patched } from '../../../base/patched';
import { CONNECTION_LABELS } from '../../../content/texts/kinds/connection-labels';
import { studioLabel } from '../../../content/texts/studio-labels';
import { type Arrangement, arrangeNodes } from '../../../model/board/arrange-nodes';
import { nodesById } from '../../../model/board/board-path';
import type { BoardEdge, BoardNode } from '../../../model/board/types';
import { placeNodes, restackNodes, withinHandReach } from '../../../model/canvas/canvas-changes';
import { duplicateNodes } from '../../../model/canvas/duplicate-nodes';
import { groupIntoSubMap, moveIntoSubMap } from '../../../model/canvas/group-nodes';
import { removeCards } from '../../../model/canvas/remove-cards';
import { onRoot } from '../../../model/edit/edit-root';
import { type NodePatch, patchEdge } from '../../../model/edit/node-patch';
import { isStorageFrame } from '../../../model/edit/storage-boards';
import { removableWithParts } from '../../../model/edit/work-parts';
import { editElement } from '../../../model/element/edit-element';
import type { ElementRef } from '../../../model/records/element-ref';
import { mapEntries } from '../../../model/records/map/map-references';
import type { OrderContents } from '../../../model/removing/removed-orders';
import { pageLocale } from '../../../shell/language/page-locale';
import { changeProject } from '../../../ui/change-project';
import { offerUndo } from '../../../ui/notices/offer-undo';
import { tellLocked } from '../../../ui/notices/tell-locked';
import { askAboutContents } from '../../../ui/removing/ask-about-contents';
import { keptElsewhere } from '../../../ui/removing/kept-elsewhere';
import { removedText } from '../../../ui/removing/removed-text';
import { tellKept, whyKept } from '../../../ui/removing/tell-kept';
import { cardName } from '../../core/card-name';
import { patchNodeById } from '../../core/patch-node';
import type { Canvas } from '../canvas';
import { fitToView } from './camera';
import { growCards } from './grow-cards';
import { keepSelectionInSight, showFocusedCard } from './keep-in-sight';
import { focusCanvas, focusNear } from './panels';
import { tell } from './tell';

/** The selected nodes in the order of the board. Some may have gone since they were selected. */
function selectedNodes({ store }: Canvas): readonly BoardNode[] {
  const selection = new Set(store.getState().selection);
  return store.getBoard().nodes.filter(({ id }) => selection.has(id));
}

/** Removes the selected connection, or else the selected cards from the whole project. */
export function deleteSelection(canvas: Canvas): void {
  const { store } = canvas;
  const { selectedEdge, selection } = store.getState();
  if (selectedEdge) deleteEdge(canvas, selectedEdge);
  else deleteNodes(canvas, selection);
}

function deleteEdge(canvas: Canvas, id: string): void {
  const { store } = canvas;
  const board = store.getBoard();
  const edge = board.edges.find((other) => other.id === id);
  if (!edge) return;
  const locale = pageLocale();
  const name = edge.label || textForLocale(CONNECTION_LABELS.relation, locale);
  const step = store.changeBoard({ ...board, edges: board.edges.filter((other) => other.id !== id) });
  if (step === false) return;
  store.setState({ selectedEdge: undefined });
  focusNear(canvas, edge.from);
  offerUndo(studioLabel('removed', locale, { name }), step);
}

/**
 * Works go with their paragraphs. Locked cards stay, and those about which there are thoughts elsewhere. A notice says why
 * for the first one.
 */
export function deleteNodes(canvas: Canvas, ids: readonly string[]): void {
  const { store } = canvas;
  const { id: boardId } = store.getBoard();
  const refs = removableWithParts(
    store.getRoot(),
    ids.map((nodeId) => ({ boardId, nodeId })),
  );
  store.setState({ selection: [], selectedEdge: undefined });
  const going = new Set(refs.map(({ nodeId }) => nodeId));
  const left = store
    .getBoard()
    .nodes.find((node) => !isStorageFrame(node) && ids.includes(node.id) && !going.has(node.id));
  const kept = left && { boardId, nodeId: left.id };
  if (refs.length > 0) {
    askAboutContents(store.getRoot(), refs, (contents) => deleteElements(canvas, refs, contents, kept));
  } else if (kept) void tellKept(canvas.studio.host, kept);
}

function deleteElements(
  canvas: Canvas,
  refs: readonly ElementRef[],
  contents: OrderContents,
  kept: ElementRef | undefined,
): void {
  const { store } = canvas;
  const before = store.getRoot();
  const { nodes } = store.getBoard();
  const removed = changeProject(canvas.studio.host, (root) => removeCards(root, refs, contents));
  if (!removed) return;
  const gone = new Set(refs.map(({ nodeId }) => nodeId));
  const end = nodes.findLastIndex(({ id }) => gone.has(id));
  const isLeft = ({ id }: BoardNode) => !gone.has(id);
  focusNear(canvas, (nodes.slice(end).find(isLeft) ?? nodes.findLast(isLeft))?.id);
  showArrived(canvas, nodes);
  const name = cardName(nodesById(nodes).get(refs[0]!.nodeId)!, pageLocale());
  const elsewhere = keptElsewhere(before, store.getRoot(), refs);
  const tell = (why?: string) => {
    const more = [why, elsewhere].flatMap((sentence) => sentence ?? []).join(' ');
    offerUndo(removedText(name, refs.length), removed.step, { more });
  };
  // Something else may be changed while the sentence is loading.
  const tellInTime = (why?: string) => removed.step?.isLast() && tell(why);
  if (kept) void whyKept(store.getRoot(), kept).then(tellInTime, () => tellInTime());
  else tell();
}

/** Selects what has come to the board out of removed orders: there may be room for it only at some distance. */
function showArrived(canvas: Canvas, before: readonly BoardNode[]): void {
  const { store } = canvas;
  const known = nodesById(before);
  const ids = store.getBoard().nodes.flatMap((node) => (known.has(node.id) || isStorageFrame(node) ? [] : node.id));
  if (ids.length === 0) return;
  store.setState({ selection: ids });
  keepSelectionInSight(canvas);
  // They are on the page only after this step.
  setTimeout(() => focusNear(canvas, ids[0]));
}

export function duplicateSelection(canvas: Canvas): void {
  const { store } = canvas;
  const ids = selectedNodes(canvas).flatMap((node) => (isStorageFrame(node) ? [] : node.id));
  if (ids.length === 0) return;
  const copies = changeProject(canvas.studio.host, (root) => duplicateNodes(root, store.getBoard().id, ids), {
    onRefused: () => tell('limit'),
  });
  if (!copies) return;
  store.setState({ selection: copies.ids, selectedEdge: undefined });
  // By key. The copy is on the page only after this step.
  if (canvas.parts.viewport?.contains(document.activeElement)) setTimeout(() => focusNear(canvas, copies.ids[0]));
}

export function reorderSelection(canvas: Canvas, toFront: boolean): void {
  const { selection } = canvas.store.getState();
  canvas.changeBoard((board) => restackNodes(board, selection, toFront));
}

/** Arranges the selected cards; without a selection all but the frames. */
export function arrangeSelection(canvas: Canvas, arrangement: Arrangement): void {
  const { selection } = canvas.store.getState();
  const { nodes } = canvas.store.getBoard();
  const ids = selection.length > 0 ? selection : nodes.filter(({ kind }) => kind !== 'frame').map(({ id }) => id);
  canvas.changeBoard((board) => arrangeNodes(board, ids, arrangement));
  setTimeout(() => fitToView(canvas));
}

const editCards = onRoot((draft, refs: readonly ElementRef[], patch: NodePatch) => {
  for (const ref of refs) editElement(draft, ref, patch);
});

function patchCards(canvas: Canvas, nodes: readonly BoardNode[], patch: NodePatch, undoKey?: string): void {
  const { store, studio } = canvas;
  const boardId = store.getBoard().id;
  const refs = nodes.flatMap((node) => (isStorageFrame(node) ? [] : { boardId, nodeId: node.id }));
  changeProject(studio.host, (root) => canvas.withInk(root, editCards(root, refs, patch)), { undoKey });
}

export const patchSelection = (canvas: Canvas, patch: NodePatch): void =>
  patchCards(canvas, selectedNodes(canvas), patch);

/** Gives all selected cards the same looks; locked ones keep theirs. Successive changes of one field are one step. */
export function styleSelection(canvas: Canvas, looks: NodePatch): void {
  const nodes = selectedNodes(canvas).filter(({ locked }) => !locked);
  const ids = nodes.map(({ id }) => id);
  patchCards(canvas, nodes, looks, `${ids.join()}:${Object.keys(looks).join()}`);
  if (changesWords(looks)) growCards(canvas, ids);
}

/** Takes the selected cards out of their groups. Locked ones stay in theirs, and a notice names the first of them. */
export function ungroupSelection(canvas: Canvas): void {
  const nodes = selectedNodes(canvas).filter(({ group }) => group !== '');
  const kept = nodes.find(({ locked }) => locked);
  patchCards(
    canvas,
    nodes.filter(({ locked }) => !locked),
    { group: '' },
  );
  if (kept) void tellLocked(canvas.studio.host, { boardId: canvas.store.getBoard().id, nodeId: kept.id });
}

/** Sets the lock of all selected cards to the opposite of the first one's. */
export const toggleLock = (canvas: Canvas): void =>
  patchSelection(canvas, { locked: !selectedNodes(canvas)[0]?.locked });

/** What decides how much room the words on a card need. */
const WORDS = ['text', 'body', 'tags', 'font', 'fontSize', 'bold'] as const satisfies readonly (keyof BoardNode)[];

const changesWords = (patch: Partial<BoardNode>): boolean => WORDS.some((field) => field in patch);

export function patchCard(canvas: Canvas, id: string, patch: Partial<BoardNode>): void {
  patchNodeById(canvas.studio, id, patch, canvas.withInk);
  if (changesWords(patch)) growCards(canvas, [id]);
}

export function changeEdge(canvas: Canvas, id: string, patch: Partial<BoardEdge>): void {
  canvas.changeBoard(
    (board) =>
      patched(board, {
        edges: mapEntries(board.edges, (edge) => (edge.id === id ? patchEdge(edge, patch) : edge)),
      }),
    `edge:${id}${Object.keys(patch).join(',')}`,
  );
}

/** Moves the selected cards by keys. A held key is one step for undo. */
export function nudgeSelection(canvas: Canvas, dx: number, dy: number): void {
  const moved = selectedNodes(canvas).map(({ id, x, y }) => [id, withinHandReach({ x: x + dx, y: y + dy })] as const);
  if (moved.length === 0) return;
  canvas.changeBoard((board) => placeNodes(board, Object.fromEntries(moved)), 'keys');
  showFocusedCard(canvas, moved[0]![0]);
}

/** Moves the selected cards into a sub-board, or into a new one whose card takes their place. */
export function nestSelection(canvas: Canvas, mapId?: string): void {
  const { store, state } = canvas;
  const { selection } = store.getState();
  const boardId = store.getBoard().id;
  const title = studioLabel('group', pageLocale());
  const moved = changeProject(canvas.studio.host, (root) =>
    mapId
      ? { root: moveIntoSubMap(root, boardId, selection, mapId), portalId: undefined }
      : groupIntoSubMap(root, boardId, selection, title),
  );
  if (!moved) return;
  store.setState({ selection: [], selectedEdge: undefined });
  state.setState({ openPanel: undefined });
  focusCanvas(canvas);
  const { portalId } = moved;
  if (!portalId) return;
  showFocusedCard(canvas, portalId);
  // The new card is on the page only after this step.
  setTimeout(() => focusNear(canvas, portalId));
}
