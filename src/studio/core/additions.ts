import type { Point } from '../../base/geometry';
import { studioLabel } from '../../content/texts/studio-labels';
import type { BoardNode, BoardView, NodeKind } from '../../model/board/types';
import { addNode } from '../../model/canvas/add-node';
import { connectNodes } from '../../model/canvas/connect-nodes';
import { frameNodes } from '../../model/canvas/frame-nodes';
import { editRoot } from '../../model/edit/edit-root';
import { pageLocale } from '../../shell/language/page-locale';
import { changeProject } from '../../ui/change-project';
import type { StudioStore } from './store';

/** Adds elements, connections and frames to the open board. Refusals are shown as notices. */
export function createAdditions(store: StudioStore, host: Parameters<typeof changeProject>[0]) {
  const { getRoot, getBoard, getState, setState } = store;
  let notesAsked = 0;

  return {
    /** Returns the id of the new element, or undefined when the map's note editor opens instead. */
    add(kind: NodeKind, fields: Partial<BoardNode> = {}, point: Point = middleOf(getBoard().view)): string | undefined {
      const boardId = getBoard().id;
      const isNote = isPlainNote(kind, fields);
      if (isNote && boardId !== getRoot().id) {
        notesAsked += 1;
        const text = fields.body || fields.text || '';
        setState({ noteRequest: { token: notesAsked, target: getState().selection[0], text } });
        return undefined;
      }
      const added = changeProject(host, (root) =>
        editRoot(root, (draft) => addNode(draft, boardId, kind, fields, { point, locale: pageLocale() })),
      );
      if (!added) return undefined;
      const ref = added.value;
      setState({ selection: ref.boardId === boardId ? [ref.nodeId] : [] });
      if (isNote) setState({ revealId: ref.nodeId, revealBoardId: ref.boardId });
      return ref.nodeId;
    },

    connect(from: string, to: string, label: string, effect = ''): void {
      changeProject(host, (root) => connectNodes(root, getBoard().id, { from, to, label, effect }));
    },

    frameSelection(): void {
      const { selection } = getState();
      if (selection.length < 2) return;
      const title = studioLabel('group', pageLocale());
      const framed = changeProject(host, (root) => frameNodes(root, getBoard().id, selection, title));
      if (framed) setState({ selection: [framed.frameId, ...selection] });
    },
  };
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
