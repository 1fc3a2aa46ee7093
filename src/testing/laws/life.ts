import { listBoards } from '../../model/board/board-path';
import { flattenBoardTree } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { duplicateNodes } from '../../model/canvas/duplicate-nodes';
import { boardTreeToGraph } from '../../model/convert/board-tree-to-graph';
import { copyProject } from '../../model/convert/copy-project';
import { graphToBoardTree } from '../../model/convert/graph-to-board-tree';
import { editStandardElement } from '../../model/element/edit-element';
import { removeElements } from '../../model/removing/removed-orders';
import { loadProject } from '../../model/store/load-project';
import { continueProject, saveProjectGraph } from '../../model/store/save-project-graph';
import type { SaveSession } from '../../model/store/types';
import { updateProjectRecord } from '../../model/store/update-project-record';
import { layOutCanvas } from '../../studio/core/lay-out-canvas';
import { tidied } from '../../studio/core/projects/tidied';
import { createAutosave } from '../../studio/core/saving/autosave';
import { createStudioStore } from '../../studio/core/store';
import { takeBack } from '../../studio/core/undo/take-back';
import { withViewsOf } from '../../studio/core/with-views';
import type { Chance } from '../random-project';
import { same, seen, stored } from './laws';

/** A project in one window: the app's own store, history and saves, without its screens. */
export class Life {
  readonly store;
  readonly autosave;
  /** Ids of the elements that the last change has made or was about. */
  recent: ReadonlySet<string> = new Set();
  /** Why a save has failed, though it was no conflict. */
  private failure: unknown;

  constructor(root: BoardDocument) {
    this.store = createStudioStore(root);
    this.autosave = createAutosave(this.store, {
      save: saveProjectGraph,
      onFailed: (error) => {
        if ((error as Error).message !== 'conflict') this.failure = error;
      },
    });
    layOutCanvas(this.store);
    this.store.setState({ phase: 'ready' });
  }

  get root(): BoardDocument {
    return this.store.getRoot();
  }

  async open(project: BoardDocument, isStored: boolean): Promise<void> {
    const root = await tidied(project);
    this.autosave.expect(root, isStored);
    this.store.setRoot(root);
  }

  step(direction: 'undo' | 'redo'): void {
    const { history, root, viewMode } = this.store.getState();
    const from = direction === 'undo' ? 'past' : 'future';
    const version = history[from].at(-1);
    if (!version) return;
    this.store[direction]();
    // Those that change nothing any more are skipped.
    const isNext = this.store.getState().history[from].length === history[from].length - 1;
    // What the app has done by itself since then stays.
    if (!isNext || version.takeBack || version.others < history.others.length || viewMode === 'canvas') return;
    same(seen(this.root), seen(withViewsOf(root, version.root)), `${direction} gives back the other version`);
  }

  /** Until everything is stored. */
  async save(): Promise<void> {
    const isSaved = await this.autosave.saveAll();
    this.checkSaves();
    same(isSaved, true, 'it can be saved');
  }

  checkSaves(): void {
    if (this.failure) throw this.failure;
  }

  /** The project as the database has it. */
  async load(): Promise<BoardDocument> {
    return (await loadProject(this.root.id))!;
  }

  /** Another window changes the title and an element, and saves that. */
  async saveElsewhere(chance: Chance): Promise<void> {
    const session: SaveSession = { revisions: new Map() };
    const other = await this.load();
    continueProject(other, session);
    await saveProjectGraph(changedElsewhere({ ...other, title: `${other.title.slice(0, 60)}!` }, chance), session);
  }

  /** Shows what another window has saved. */
  async follow(): Promise<void> {
    const root = withViewsOf(this.root, await tidied(await this.load()));
    this.autosave.expect(root, true);
    this.store.takeVersion(root, '', takeBack);
  }
}

function changedElsewhere(root: BoardDocument, chance: Chance): BoardDocument {
  const elements = flattenBoardTree(root);
  if (elements.length === 0) return root;
  const { node, board } = chance.pick(elements);
  const ref = { boardId: board.id, nodeId: node.id };
  const change = chance.pick([
    () => removeElements(root, [ref], chance.pick(['keep', 'remove'])),
    () => duplicateNodes(root, board.id, [node.id]).root,
    () => editStandardElement(root, ref, { text: `${node.text.slice(0, 60)}!` }),
  ]);
  try {
    return change();
  } catch {
    // There is no room, or it's locked.
    return root;
  }
}

/** What happens to a whole project. */
export const MOVES: Readonly<Record<string, (life: Life, chance: Chance) => Promise<void> | void>> = {
  undo: (life) => life.step('undo'),
  redo: (life) => life.step('redo'),
  undoAll(life) {
    const before = life.root;
    const { past, future } = life.store.getState().history;
    for (const _ of past) life.step('undo');
    // Some may have been refused.
    while (life.store.getState().history.future.length > future.length) life.step('redo');
    if (life.store.getState().viewMode === 'tiles') same(seen(life.root), seen(before), 'redo leads back');
  },
  save: (life) => life.save(),
  async reload(life, chance) {
    // What the app notes by itself, such as cameras, is only stored with a change.
    life.store.commit({ ...life.root, background: chance.pick(['dots', 'grid', 'cork']) });
    await life.save();
    if (chance.next() < 0.5) await updateProjectRecord(life.root.id);
    const loaded = await life.load();
    same(seen(loaded), seen(life.root), 'what was saved is there');
    await life.open(loaded, true);
  },
  async followOtherWindow(life, chance) {
    await life.save();
    await life.saveElsewhere(chance);
    await life.follow();
  },
  async conflict(life, chance) {
    await life.save();
    await life.saveElsewhere(chance);
    life.store.commit({ ...life.root, title: 'mine' });
    const refusal = await life.autosave.saveNow().catch((error: Error) => error.message);
    same(refusal, 'conflict', 'a window doesn’t overwrite what another one has saved');
    life.store.takeVersion(life.autosave.getSaved()!);
    await life.follow();
  },
  throughFile: (life) => life.open(copyProject(graphToBoardTree(stored(boardTreeToGraph(life.root)))), false),
  async asTemplate(life) {
    const template = { ...copyProject(life.root), isTemplate: true };
    await saveProjectGraph(template, { revisions: new Map() });
    await life.open(copyProject((await loadProject(template.id))!), false);
  },
  /** The free canvas lays out new cards, and notes its camera. */
  showOnCanvas({ store }, chance) {
    const { id } = chance.pick(listBoards(store.getRoot()));
    store.setState({ viewMode: 'canvas' });
    store.openBoard(id);
    store.moveView(id, { x: chance.below(900), y: 0, zoom: 1 });
  },
  showTiles: ({ store }) => store.setState({ viewMode: 'tiles' }),
};
