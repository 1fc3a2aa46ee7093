/*
 * Measures how long an undo takes when the project on screen also holds a change from elsewhere.
 * For each step a history is built from the states before and after it, a further edit is made on
 * top, and takeStep undoes the step against that newer state. Only this last call is timed.
 */
import type { BoardDocument } from '../src/model/board/types';
import { boardTreeToGraph } from '../src/model/convert/board-tree-to-graph';
import { graphToBoardTree } from '../src/model/convert/graph-to-board-tree';
import { addElement } from '../src/model/edit/create-element';
import { moveElementsToOrder } from '../src/model/edit/move-elements';
import { editStandardElement } from '../src/model/element/edit-element';
import { removeElements } from '../src/model/removing/removed-orders';
import { afterChange, afterOther, NO_HISTORY, takeStep } from '../src/studio/core/undo/history';
import { takeBack } from '../src/studio/core/undo/take-back';
import { type ProjectMeasurement, timeOf } from './measurement';

const elementsAt = (...places: readonly number[]) =>
  places.map((at) => ({ boardId: 'board-5', nodeId: `board-5-node-${at}` }));

/**
 * Each step starts from the same project, so nodes 20 to 22 are still there to move after the
 * removal.
 */
const STEPS: readonly ((root: BoardDocument) => BoardDocument)[] = [
  (root) => addElement(root, 'notes', { text: 'Neu' }).root,
  (root) => editStandardElement(root, elementsAt(20)[0]!, { text: 'Titel' }),
  (root) => removeElements(root, elementsAt(20, 21, 22), 'remove'),
  (root) => moveElementsToOrder(root, elementsAt(20, 21, 22), 'board-3').root,
];

/** Undoes each step after another window has written into the project. */
function undoBesideOther(project: BoardDocument): number[] {
  const before = graphToBoardTree(boardTreeToGraph(project));
  return STEPS.map((step) => {
    const after = step(before);
    // Node 30 is none of the nodes that the steps name, so the two edits concern different
    // elements.
    const written = editStandardElement(after, elementsAt(30)[0]!, { body: 'Liebe Oma' });
    // The clone gives the shown project objects of its own, apart from those in the history.
    const shown = graphToBoardTree(structuredClone(boardTreeToGraph(written)));
    const history = afterOther(afterChange(NO_HISTORY, [before, after], '', 0), takeBack);
    return timeOf(() => takeStep(history, 'undo', shown));
  });
}

export const UNDO_MEASUREMENTS: readonly ProjectMeasurement[] = [
  { name: 'undo beside another window', target: 300, runOn: async (project) => undoBesideOther(project) },
];
