import { patched } from '../src/base/patched';
import type { BoardDocument } from '../src/model/board/types';
import { validateBoardTree } from '../src/model/board/validate-tree';
import { copyProject } from '../src/model/convert/copy-project';
import type { ElementRef } from '../src/model/records/element-ref';
import { openProjectStore } from '../src/model/store/databases';
import { openRecord } from '../src/model/store/open-record';
import { loadDictionaryEntry } from '../src/shell/dictionary/entries';
import { searchDictionary } from '../src/shell/dictionary/search';
import { openMapsOnOrder } from '../src/shell/main-map-records';
import { loadProject, newSaveSession, saveBoard } from '../src/shell/projects';
import { bookProject } from './projects/book-project';
import { canvasProject, notesProject } from './projects/canvas-project';
import { datedProject } from './projects/dated-project';
import { deskProject } from './projects/desk-project';
import { fullProject } from './projects/full-project';
import { mapWithPhotos } from './projects/map-project';
import { photoProject, tableWithPhotos } from './projects/table-photos';

// Measurements that need a browser, for the scripts that open this page.

const ID = 'board-0';

/** A function that makes a project and stores it. */
const storing =
  <Args extends unknown[]>(make: (...args: Args) => BoardDocument | Promise<BoardDocument>) =>
  async (...args: Args): Promise<void> => {
    await saveBoard(await make(...args), newSaveSession());
  };

/** Returns the id of the board whose map shows the photos. */
async function storeMap(): Promise<string> {
  const project = await mapWithPhotos();
  await saveBoard(project, newSaveSession());
  openMapsOnOrder(project.id);
  return project.maps![0]!.id;
}

/** Returns the work, which the editor can open. */
async function storeBook(): Promise<ElementRef> {
  const { project, book } = await bookProject();
  await saveBoard(project, newSaveSession());
  return book;
}

/** Further projects, to measure their effect on the start. */
async function storeCopies(share: number, count: number): Promise<void> {
  const project = fullProject(share);
  for (let copy = 0; copy < count; copy += 1) await saveBoard(copyProject(project), newSaveSession());
}

/** The time for converting a stored project to boards, without reading the database. */
async function open(): Promise<number> {
  const database = await openProjectStore();
  const record = await database.get('projects', ID);
  const start = performance.now();
  openRecord(record);
  return performance.now() - start;
}

/** The longest time in which the page was blocked, from each edit until it was saved. */
async function save(edits: number): Promise<number[]> {
  const session = newSaveSession();
  let root = (await loadProject(ID))!;
  const stalls: number[] = [];
  for (let count = 0; count < edits; count += 1) {
    const watch = watchStalls();
    root = validateBoardTree(withTitle(root, `Titel ${count}`));
    const { graph } = await saveBoard(root, session);
    stalls.push(watch());
    root.ruvCore = patched(graph, { project: patched(graph.project!, { canvas: undefined }) });
  }
  return stalls;
}

const withTitle = (root: BoardDocument, text: string): BoardDocument => ({
  ...root,
  nodes: root.nodes.map((node, at) => (at === 20 ? { ...node, text } : node)),
});

/** Measures how long the page is blocked. Returns a function that stops and returns the longest time. */
function watchStalls(): () => number {
  const { port1, port2 } = new MessageChannel();
  let last = performance.now();
  let longest = 0;
  const look = () => {
    const now = performance.now();
    longest = Math.max(longest, now - last);
    last = now;
  };
  port1.onmessage = () => {
    look();
    port2.postMessage(0);
  };
  port2.postMessage(0);
  return () => {
    look();
    port1.close();
    return longest;
  };
}

const projectPage = {
  store: storing(fullProject),
  storeDated: storing(datedProject),
  storeDesk: storing(deskProject),
  storeTable: storing(tableWithPhotos),
  storeMap,
  storeBook,
  storePhotos: storing(photoProject),
  storeCanvas: storing(canvasProject),
  storeNotes: storing(notesProject),
  storeCopies,
  open,
  save,
  searchDictionary,
  loadDictionaryEntry,
};
Object.assign(window, { projectPage });

declare global {
  interface Window {
    projectPage: typeof projectPage;
  }
}
