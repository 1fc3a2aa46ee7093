import type { Point } from '../../../base/geometry';
import { studioLabel } from '../../../content/texts/studio-labels';
import { storedTexts } from '../../../model/board/stored-texts';
import type { BoardNode, BoardView, NodeKind } from '../../../model/board/types';
import { addNode } from '../../../model/canvas/add-node';
import { connectNodes } from '../../../model/canvas/connect-nodes';
import { frameNodes } from '../../../model/canvas/frame-nodes';
import { editRoot } from '../../../model/edit/edit-root';
import { pageLocale } from '../../../shell/language/page-locale';
import { changeProject } from '../../../ui/change-project';
import type { Studio } from '../studio';

/** Counts the requests for the map's note editor. */
let notesAsked = 0;

/**
 * Adds an element to the open board. Returns its id, or undefined when it was refused or the map's note editor opens
 * instead.
 */
export function createNodeOfKind(
  { store, host }: Studio,
  kind: NodeKind,
  fields: Partial<BoardNode> = {},
): string | undefined {
  const { getRoot, getBoard, getState, setState } = store;
  const { id: boardId, view } = getBoard();
  const isNote = isPlainNote(kind, fields);
  if (isNote && boardId !== getRoot().id) {
    notesAsked += 1;
    const text = storedTexts(fields).body || fields.text || '';
    setState({ noteRequest: { token: notesAsked, target: getState().selection[0], text } });
    return undefined;
  }
  const place = { point: middleOf(view), locale: pageLocale() };
  const added = changeProject(host, (root) => editRoot(root, (draft) => addNode(draft, boardId, kind, fields, place)));
  if (!added) return undefined;
  const ref = added.value;
  setState({ selection: ref.boardId === boardId ? [ref.nodeId] : [] });
  if (isNote) setState({ revealId: ref.nodeId, revealBoardId: ref.boardId });
  return ref.nodeId;
}

/** Connects two elements of the open board. */
export function connectOnBoard({ store, host }: Studio, from: string, to: string, label: string, effect = ''): void {
  changeProject(host, (root) => connectNodes(root, store.getBoard().id, { from, to, label, effect }));
}

/** Puts a frame around the selected elements of the open board. */
export function frameSelection({ store, host }: Studio): void {
  const { selection } = store.getState();
  if (selection.length < 2) return;
  const title = studioLabel('group', pageLocale());
  const framed = changeProject(host, (root) => frameNodes(root, store.getBoard().id, selection, title));
  if (framed) store.setState({ selection: [framed.frameId, ...selection] });
}

/** Fields that make a node more than a plain note. */
const MEANINGS = [
  'word',
  'dictra',
  'customElement',
  'operation',
  'officialDefinitionId',
  'functionModelId',
  'noteFor',
] as const satisfies readonly (keyof BoardNode)[];

/** Whether a new card is only text, which the map's note editor asks for. */
const isPlainNote = (kind: NodeKind, fields: Partial<BoardNode>): boolean =>
  (kind === 'note' || kind === 'text') && !MEANINGS.some((field) => fields[field]);

/** The centre of the visible part of the board, for a window of 1,000 × 700. */
const middleOf = ({ x, y, zoom }: BoardView): Point => ({ x: (500 - x) / zoom, y: (350 - y) / zoom });
