import { mapBoards } from '../src/model/board/all-boards/map-boards';
import { createBoard } from '../src/model/board/create';
import type { BoardDocument } from '../src/model/board/types';
import { takeEntry } from '../src/model/catalogue-import/import-entry';
import { categoryListItems } from '../src/model/collection/category-items';
import { buildCollectionTree } from '../src/model/collection/element-tree';
import { shelfRows } from '../src/model/collection/shelf-rows';
import { listTopLevelElements } from '../src/model/collection/top-level-elements';
import { placeDeskBooks } from '../src/model/desk/desk-layout';
import { saveDeskState } from '../src/model/desk/desk-store';
import { addElement } from '../src/model/edit/create-element';
import { editRoot } from '../src/model/edit/edit-root';
import { elementEntries } from '../src/model/edit/element-index';
import { moveElementsToOrder } from '../src/model/edit/move-elements';
import { updateFunctionalRecord } from '../src/model/edit/update-record';
import { editStandardElement } from '../src/model/element/edit-element';
import { prepareFile } from '../src/model/files/prepare-file';
import { takeInFiles } from '../src/model/intake/take-in-files';
import { buildSearchIndex, catalogueEntries } from '../src/model/map/search-index';
import { contentsOf } from '../src/model/order-table/folder-contents';
import { installElementPackage } from '../src/model/packages/install-package';
import { emptyDeskState } from '../src/model/records/desk-state';
import { listStandardOrder } from '../src/model/standard-orders/list-standard-order';
import { FRAME, LONGEST_STALL, type ProjectMeasurement, timeOf } from './measurement';

/** A project of maximum size has space for a few more elements. */
const EDITS = 25;

type Edit = (root: BoardDocument, count: number) => BoardDocument;

const measureEdits =
  (edit: Edit) =>
  async (project: BoardDocument): Promise<number[]> => {
    let root = project;
    return Array.from({ length: EDITS }, (_, count) =>
      timeOf(() => {
        root = edit(root, count);
      }),
    );
  };

const elementAt = (count: number) => ({ boardId: 'board-5', nodeId: `board-5-node-${count}` });

const addOne: Edit = (root, count) =>
  addElement(root, 'notes', { text: `Neu ${count}`, record: { amount: count } }).root;

const listAfterEdit: Edit = (root, count) => {
  const edited = editStandardElement(root, elementAt(20), { text: `Titel ${count}` });
  categoryListItems(edited, 'bib');
  return edited;
};

const listInboxAfterEdit: Edit = (root, count) => {
  const edited = editStandardElement(root, elementAt(20), { text: `Titel ${count}` });
  listStandardOrder(edited, 'inbox');
  return edited;
};

/** From two boards to a third one, and then back and forth. */
async function moveFifty(project: BoardDocument): Promise<number[]> {
  const refs = Array.from({ length: 50 }, (_, at) => {
    const boardId = `board-${4 + (at % 2)}`;
    return { boardId, nodeId: `${boardId}-node-${10 + Math.floor(at / 2)}` };
  });
  let moved: ReturnType<typeof moveElementsToOrder> = { root: project, refs };
  return Array.from({ length: EDITS }, (_, count) =>
    timeOf(() => {
      moved = moveElementsToOrder(moved.root, moved.refs, count % 2 === 0 ? 'board-6' : 'board-3');
    }),
  );
}

/** The same as opening a desk for the first time. */
async function layBooks(project: BoardDocument): Promise<number> {
  return timeOf(() => saveDeskState(project, placeDeskBooks(emptyDeskState(), elementEntries(project).slice(0, 1000))));
}

/** Returns the original project, since it has no space for the works of many packets. */
function takePacket(project: BoardDocument): BoardDocument {
  editRoot(project, (draft) => {
    for (let at = 0; at < 29; at++) {
      takeEntry(draft, 'bib', { id: `work-${at}`, title: `Werk ${at}`, url: `https://example.org/${at}` });
    }
  });
  return project;
}

/** Each adds a payment and an event; the project has no space for many of them. */
async function takeInvoices(project: BoardDocument): Promise<number[]> {
  const text = 'Rechnung 4711\nGesamtbetrag: 119,00 EUR\nFällig am 15.3.2026';
  const invoice = await prepareFile(new File([text], 'Rechnung.txt'), () => Promise.reject());
  return measureEdits((root) => {
    if (takeInFiles(root, [invoice]).taken[0]?.workRefs.length !== 2) throw new Error('The invoice was not taken in.');
    return root;
  })(project);
}

/** Copies the elements, since lists are cached by element. */
async function listElements(project: BoardDocument): Promise<number> {
  const copy = mapBoards(project, (board) => ({ ...board, nodes: board.nodes.map((node) => ({ ...node })) }));
  return timeOf(() => buildCollectionTree(copy));
}

async function listElementsAgain(project: BoardDocument): Promise<number[]> {
  buildCollectionTree(project);
  let root = project;
  return Array.from({ length: EDITS }, (_, count) => {
    root = editStandardElement(root, elementAt(count), { text: `Titel ${count}` });
    return timeOf(() => buildCollectionTree(root));
  });
}

/** Everything that the shelf has to know before it draws its first row, with the filter that looks through all folders. */
async function listShelf(project: BoardDocument): Promise<number> {
  buildCollectionTree(project);
  const copy = { ...project };
  return timeOf(() => shelfRows(listTopLevelElements(copy), contentsOf(copy), 'media'));
}

/** Types a word of the map's search letter by letter. The first letter reads every element; the page reads the catalogue ahead. */
async function typeQuery(project: BoardDocument): Promise<number[]> {
  const copy = structuredClone(project);
  catalogueEntries();
  return Array.from('element 19', (_, at) => timeOf(() => buildSearchIndex(copy, 'element 19'.slice(0, at + 1))));
}

/** A work with 199 blocks and 44 photos, 60 MiB of text as a file. */
async function installWork(): Promise<number> {
  const photo = 'A'.repeat(1_400_000);
  const assets = Array.from({ length: 44 }, (_, at) => ({
    id: `photo-${at}`,
    name: `${at}.jpg`,
    mime: 'image/jpeg',
    src: `data:image/jpeg;base64,${String(at).padStart(4, '0')}${photo}`,
  }));
  const blocks = Array.from({ length: 199 }, (_, at) => `block-${at}`);
  const items = ['work', ...blocks].map((id, at) => ({
    ...{ id, title: id, body: '', color: '#ffffff', kind: 'text' },
    parent: at === 0 ? null : 'work',
    folder: at === 0,
    line: at === 0 ? blocks : [],
    ...(at > 0 && at <= assets.length && { asset: assets[at - 1]!.id }),
  }));
  const file = { format: 'korvo-element', version: 1, root: 'work', items, assets };
  return timeOf(() => installElementPackage(createBoard('Neu'), file));
}

export const OPERATION_MEASUREMENTS: readonly ProjectMeasurement[] = [
  { name: 'adding an element', target: FRAME, runOn: measureEdits(addOne) },
  {
    name: 'editing the record of an element',
    target: FRAME,
    runOn: measureEdits((root, count) => updateFunctionalRecord(root, elementAt(count), { amount: count + 0.5 })),
  },
  { name: 'a title, and the list of its category', target: FRAME, runOn: measureEdits(listAfterEdit) },
  { name: 'a title, and the list of the inbox', target: FRAME, runOn: measureEdits(listInboxAfterEdit) },
  { name: 'the element tree, for the first time', target: 100, runOn: listElements },
  { name: 'the element tree after an edit', target: FRAME, runOn: listElementsAgain },
  { name: 'the rows of the shelf', target: 100, runOn: listShelf },
  { name: 'searching the map, each letter', target: LONGEST_STALL, runOn: typeQuery },
  { name: 'installing a work of 60 MiB', target: 3000, runOn: installWork },
  { name: 'moving 50 elements to another board', target: LONGEST_STALL, runOn: moveFifty },
  { name: 'laying up to 1,000 books on a desk', target: LONGEST_STALL, runOn: layBooks },
  { name: 'taking 29 works of a packet', target: LONGEST_STALL, runOn: measureEdits(takePacket) },
  { name: 'taking in an invoice', target: LONGEST_STALL, runOn: takeInvoices },
];
