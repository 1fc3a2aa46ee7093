import type { Point } from '../../../base/geometry';
import { createOperation, listBlocks } from '../../../model/blocks/registry';
import { runElementBlock } from '../../../model/blocks/run-element-block';
import { arrangeNodes } from '../../../model/board/arrange-nodes';
import { createNode } from '../../../model/board/create';
import { carryInk } from '../../../model/board/ink-on-cards';
import { resizeNodeSpan } from '../../../model/board/tile-grid';
import type { BoardDocument } from '../../../model/board/types';
import { addAnnotation } from '../../../model/canvas/add-annotation';
import { addNode } from '../../../model/canvas/add-node';
import { addStroke, eraseStrokes, placeNodes, restackNodes } from '../../../model/canvas/canvas-changes';
import { connectNodes } from '../../../model/canvas/connect-nodes';
import { duplicateNodes } from '../../../model/canvas/duplicate-nodes';
import { frameNodes } from '../../../model/canvas/frame-nodes';
import { groupIntoSubMap, moveIntoSubMap } from '../../../model/canvas/group-nodes';
import { setBackground, setCover } from '../../../model/canvas/insert-media';
import { removeCards } from '../../../model/canvas/remove-cards';
import { boardTreeToGraph } from '../../../model/convert/board-tree-to-graph';
import { editRoot } from '../../../model/edit/edit-root';
import { ordersOn } from '../../../model/edit/storage-boards';
import { editElement } from '../../../model/element/edit-element';
import { renameNode } from '../../../model/element/rename-node';
import type { ElementRef } from '../../../model/records/element-ref';
import { leadToWebsite } from '../../../model/removing/lead-to-website';
import { EXAMPLE_PROGRAM } from '../../../model/script/example-program';
import { applyProgram } from '../../../model/script/programs-on-board';
import type { Changes } from '../hand';

/** Lets a program set a field of an element. */
export function editByProgram(root: BoardDocument, { boardId, nodeId }: ElementRef, field: string): BoardDocument {
  // Elements of copied boards have another id there.
  const places = Object.entries(boardTreeToGraph(root).project!.links);
  const [id] = places.find(([, { board, local }]) => board === boardId && local === nodeId)!;
  return applyProgram(root, `RUV 1\nSET ${JSON.stringify(id)}.${field}`).root;
}

/** What people do on the free canvas. */
export const CANVAS_CHANGES = {
  duplicate(root, hand) {
    const { board, ids } = hand.some();
    return duplicateNodes(root, board.id, ids);
  },
  moveCards: (_, hand) =>
    hand.changeSome((board, ids) =>
      carryInk(
        board,
        placeNodes(board, Object.fromEntries(ids.map((id) => [id, { x: hand.below(900), y: hand.below(900) }]))),
      ),
    ),
  arrange: (_, hand) => hand.changeSome((board, ids) => arrangeNodes(board, ids, hand.pick('row', 'column', 'grid'))),
  /** Mostly on a card, with which the drawing then moves. */
  draw: (_, hand) =>
    hand.changeBoard(hand.board(), (board) => {
      const { x, y } = hand.pick<Point>({ x: 0, y: 0 }, ...board.nodes);
      const points = [{ x: x + 1, y: y + 2, pressure: 1 }];
      return addStroke(board, { color: '#000000', width: 2, opacity: 1, brush: 'pen', points });
    }),
  erase: (_, hand) => hand.changeBoard(hand.board(), (board) => eraseStrokes(board, [board.strokes[0]?.id ?? ''])),
  connect(root, hand) {
    const { board, ids } = hand.some();
    const [from = '', to = ''] = ids;
    return connectNodes(root, board.id, { from, to, label: hand.pick('', 'führt zu'), effect: '' });
  },
  disconnect: (_, hand) => hand.changeBoard(hand.board(), (board) => ({ ...board, edges: board.edges.slice(1) })),
  lock: (root, hand) =>
    editRoot(root, (draft) => {
      const { board, ids } = hand.some();
      for (const { id, locked } of board.nodes) {
        if (ids.includes(id)) editElement(draft, { boardId: board.id, nodeId: id }, { locked: !locked });
      }
    }),
  style: (root, hand) =>
    editRoot(root, (draft) => {
      const { board, ids } = hand.some();
      for (const nodeId of ids) editElement(draft, { boardId: board.id, nodeId }, { fill: '#aabbcc', bold: true });
    }),
  toFront: (_, hand) => hand.changeSome((board, ids) => restackNodes(board, ids, true)),
  frame(root, hand) {
    const { board, ids } = hand.some();
    return frameNodes(root, board.id, ids, hand.text());
  },
  group(root, hand) {
    const { board, ids } = hand.some();
    return groupIntoSubMap(root, board.id, ids, hand.text());
  },
  removeCards: (root, hand) => removeCards(root, [hand.ref()], hand.pick('keep', 'remove')),
  moveBelow(root, hand) {
    const { board, ids } = hand.some();
    return moveIntoSubMap(root, board.id, ids, board.maps?.[0]?.id ?? '');
  },
  secondCard(root, hand) {
    const board = hand.board();
    const [{ id, title } = board] = ordersOn(board);
    const place = { point: { x: hand.below(900), y: 0 }, locale: 'de' } as const;
    return editRoot(root, (draft) => addNode(draft, board.id, 'map', { submapId: id, text: title }, place));
  },
  website: (root, hand) =>
    leadToWebsite(
      root,
      hand.one(({ node }) => node.submapId !== undefined),
      'https://haus.example/',
    ),
  thought: (_, hand) =>
    hand.changeSome((board, ids) =>
      addAnnotation(board, createNode('note', 0, 0, { text: hand.text() }), hand.pick('', ids[0]!), 'dazu'),
    ),
  rename: (root, hand) => renameNode(root, hand.ref(), hand.text()),
  resize: (_, hand) =>
    hand.changeSome((board, ids) => resizeNodeSpan(board, ids[0]!, { cols: 2, rows: hand.pick(1, 2) })),
  cover: (root, hand) => editRoot(root, (draft) => setCover(draft, hand.ref(), hand.picture())),
  background: (root, hand) =>
    editRoot(root, (draft) => setBackground(draft, hand.board().id, hand.pick('inner', 'profile'), hand.picture())),
  block(root, hand) {
    const { id } = hand.pick(...listBlocks().filter(({ manual }) => !manual));
    return editRoot(root, (draft) => editElement(draft, hand.ref(), { operation: createOperation(id) }));
  },
  runBlock: (root, hand) =>
    runElementBlock(
      root,
      hand.one(({ node }) => !!node.operation),
      { action: 'run' },
    ),
  programEdit: (root, hand) =>
    editByProgram(
      root,
      hand.ref(),
      hand.pick('label = "Neu"', 'notes = "Neu"', 'date = "2027-02-01"', 'status = "erledigt"'),
    ),
  program: (root, hand) =>
    applyProgram(root, hand.pick(EXAMPLE_PROGRAM, 'RUV 1\nELEMENT "a" "Birne"\nSET "a".kind = "task"\nPRINT 1')),
} satisfies Changes;
