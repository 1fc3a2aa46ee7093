import type { BoardDocument } from '../src/model/board/types';
import { categoryListItems } from '../src/model/operations/category-items';
import { addElement } from '../src/model/operations/create-element';
import { editRoot } from '../src/model/operations/edit-root';
import { updateElementFields } from '../src/model/operations/element-fields';
import { takeEntry } from '../src/model/operations/import-entry';
import { updateFunctionalRecord } from '../src/model/operations/update-record';
import type { ProjectMeasurement } from './measurements';

/** A full project has room for a few more elements. */
const EDITS = 25;

type Edit = (root: BoardDocument, count: number) => BoardDocument;

const measureEdits =
  (edit: Edit) =>
  async (project: BoardDocument): Promise<number[]> => {
    let root = project;
    return Array.from({ length: EDITS }, (_, count) => {
      const start = performance.now();
      root = edit(root, count);
      return performance.now() - start;
    });
  };

const elementAt = (count: number) => ({ boardId: 'board-5', nodeId: `board-5-node-${count}` });

const addOne: Edit = (root, count) =>
  addElement(root, 'notes', { text: `Neu ${count}`, record: { amount: count } }).root;

const listAfterEdit: Edit = (root, count) => {
  const edited = updateElementFields(root, elementAt(20), { text: `Titel ${count}` });
  categoryListItems(edited, 'bib');
  return edited;
};

/** Answers the project without them, since it has no room for the works of many packets. */
function takePacket(project: BoardDocument): BoardDocument {
  editRoot(project, (draft) => {
    for (let at = 0; at < 29; at++) {
      takeEntry(draft, 'bib', { id: `work-${at}`, title: `Werk ${at}`, url: `https://example.org/${at}` });
    }
  });
  return project;
}

export const OPERATION_MEASUREMENTS: readonly ProjectMeasurement[] = [
  { name: 'adding an element', runOn: measureEdits(addOne) },
  {
    name: 'editing the record of an element',
    runOn: measureEdits((root, count) => updateFunctionalRecord(root, elementAt(count), { amount: count + 0.5 })),
  },
  { name: 'a title, and the list of its category', runOn: measureEdits(listAfterEdit) },
  { name: 'taking 29 works of a packet', runOn: measureEdits(takePacket) },
];
