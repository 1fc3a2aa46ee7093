import type { Point } from '../../../base/geometry';
import { textForLocale } from '../../../base/languages';
import { CONNECTION_LABELS } from '../../../content/texts/kinds/connection-labels';
import { createEdge } from '../../../model/board/create';
import type { BoardEdge, BoardNode, NodeKind } from '../../../model/board/types';
import { addNode } from '../../../model/canvas/add-node';
import { equalConnection } from '../../../model/canvas/connect-nodes';
import { placeBeside } from '../../../model/canvas/place-beside';
import { type Draft, editRoot } from '../../../model/edit/edit-root';
import { BOARD_LIMITS } from '../../../model/records/limits';
import { pageLocale } from '../../../shell/language/page-locale';
import { changeProject } from '../../../ui/change-project';
import { insertFiles } from '../../core/adding/media';
import type { Canvas } from '../canvas';
import { middleOf } from './camera';
import { growCards } from './grow-cards';
import { keepSelectionInSight } from './keep-in-sight';
import { closePanel, openPanel } from './panels';
import { tell } from './tell';

const NARROW = 700;

/** Adds a card around a point, or in the middle of the screen, and selects it. Returns nothing on a full board. */
export function addCard(
  canvas: Canvas,
  kind: NodeKind,
  fields: Partial<BoardNode> = {},
  point?: Point,
): string | undefined {
  const { store, state } = canvas;
  const boardId = store.getBoard().id;
  const place = { point: point ?? middleOf(canvas), locale: pageLocale(), inSight: true };
  // Where the person hasn't chosen a place, no card should cover another. Frames have others on them.
  const flatness = point || kind === 'frame' ? undefined : flatnessOf(canvas);
  const add = (draft: Draft) => {
    const ref = addNode(draft, boardId, kind, fields, place);
    if (flatness) placeBeside(draft, [ref], flatness);
    return ref.nodeId;
  };
  const added = changeProject(canvas.studio.host, (root) => editRoot(root, add), { onRefused: () => tell('limit') });
  if (!added) return undefined;
  store.setState({ selection: [added.value], selectedEdge: undefined });
  state.setState({ tool: 'select' });
  if (window.innerWidth < NARROW) closePanel(canvas);
  if (!point) keepSelectionInSight(canvas, true);
  growCards(canvas, [added.value], flatness);
  return added.value;
}

/** Adds a note or text, and asks for its title. */
export function writeCard(canvas: Canvas, kind: 'note' | 'text', point?: Point): void {
  if (addCard(canvas, kind, {}, point) === undefined) return;
  canvas.state.setState({ asksForTitle: true });
  openPanel(canvas, 'design');
}

const flatnessOf = ({ camera }: Canvas): number => camera.size.width / camera.size.height;

/** Connects two cards with the chosen looks, and opens the connection in the design panel. An equal one that is there opens instead. */
export function connectCards(canvas: Canvas, from: string, to: string): void {
  const { store, state } = canvas;
  const { edgeStyle, edgeColor } = state.getState();
  const label = textForLocale(CONNECTION_LABELS.relation, pageLocale());
  const known = equalConnection(store.getBoard(), { from, to, label });
  const edge = known ?? createEdge(from, to, { label, style: edgeStyle, color: edgeColor });
  if (!known && !addEdge(canvas, edge)) return;
  store.setState({ selection: [], selectedEdge: edge.id });
  state.setState({ connectionStart: undefined });
  openPanel(canvas, 'design');
}

/** Adds a connection, unless the board is full. */
export function addEdge({ store, changeBoard }: Canvas, edge: BoardEdge): boolean {
  const isFull = store.getBoard().edges.length >= BOARD_LIMITS.edges;
  if (isFull) tell('limit');
  return !isFull && changeBoard((board) => ({ ...board, edges: [...board.edges, edge] }));
}

/** Adds files as cards around a point, or beside the others in the middle of the screen. */
export async function addFiles(canvas: Canvas, files: readonly File[], point?: Point): Promise<void> {
  const { store } = canvas;
  const boardId = store.getBoard().id;
  const place = point ? { point } : { point: middleOf(canvas), flatness: flatnessOf(canvas) };
  const added = await insertFiles(store, boardId, files, { kind: 'element' }, place);
  if (!added || store.getState().viewMode !== 'canvas') return;
  // The board returns from a panel to where it stood before, and there the cards are to be in sight too.
  closePanel(canvas);
  if (!point) keepSelectionInSight(canvas);
  openPanel(canvas, 'design');
}
