import { useMemo, useState } from 'react';
import {
  type FunctionalCategory,
  PRIMARY_FUNCTIONAL_CATEGORIES,
} from '../../../content/categories/functional-categories';
import type { BoardDocument } from '../../../model/board/types';
import { createDeskFolder } from '../../../model/desk/create-desk-folder';
import { type DeskFolder, folderMoveTargets, listDeskFolders } from '../../../model/desk/desk-folders';
import { hideOnDesk, moveDeskItemsToCategory, moveToDeskFolder, restoreOnDesk } from '../../../model/desk/desk-moves';
import { type DeskScope, deskStateOrEmpty } from '../../../model/desk/desk-store';
import { followRefs, keepRefs } from '../../../model/element/kept-refs';
import { type ElementKey, type ElementRef, sameElementRef } from '../../../model/records/element-ref';
import { functionalWorkspaceOf } from '../../../model/records/functional-workspace';
import { changeProject } from '../../../ui/change-project';
import type { ProjectAccess } from '../../../ui/project-access';
import type { DeskBook } from '../desk-book';
import type { ReadingDeskProps } from '../reading-desk-view';
import { listThatShows, tellTakenOff } from '../tell-taken-off';

type SelectionMode = 'actions' | 'move' | 'folder' | 'restore';

export interface DeskSelection {
  /** At least one book on the desk is selected, or hidden books are listed. */
  active: boolean;
  mode: SelectionMode;
  setMode(mode: SelectionMode): void;
  failed: boolean;
  /** The selected books on the desk, in the order of its list. */
  keys: readonly ElementKey[];
  start(key: ElementKey): void;
  toggle(key: ElementKey): void;
  clear(): void;
  /** Books that were taken off the desk. */
  hidden: readonly DeskBook[];
  /** Folders into which the selection can be moved. */
  chosenFolders: readonly DeskFolder[];
  usedNames: readonly string[];
  /** The map of the folder that an element represents. */
  folderMap(ref: ElementRef): ElementRef | undefined;
  categories: readonly FunctionalCategory[];
  create(name: string): void;
  moveFolder(map: ElementRef): void;
  moveCategory(category: FunctionalCategory): void;
  remove(): void;
  restore(ref: ElementRef): void;
}

const NOTHING = { keys: [] as readonly ElementKey[], mode: 'actions' as SelectionMode, failed: false };

/** The selected books of a desk, and what can be done with them. `books` includes the hidden ones. */
export function useDeskSelection(
  root: BoardDocument,
  scope: DeskScope,
  books: readonly DeskBook[],
  project: ProjectAccess,
  { onOrder, onOpenFunctionalMap }: Pick<ReadingDeskProps, 'onOrder' | 'onOpenFunctionalMap'>,
): DeskSelection {
  const [{ keys, mode, failed }, setState] = useState(NOTHING);
  const chosen = followRefs(root, keys);
  const cards = deskStateOrEmpty(root, scope).books;
  const folders = useMemo(() => listDeskFolders(root), [root]);

  const selected = books.filter(({ key }) => chosen.includes(key) && !cards[key]?.hidden);
  const refs = selected.map(({ ref }) => ref);
  const choose = (next: readonly ElementKey[]) => setState({ ...NOTHING, keys: keepRefs(root, next) });
  const clear = () => setState(NOTHING);
  const run = <T extends BoardDocument | { root: BoardDocument }>(operation: (root: BoardDocument) => T) => {
    const done = changeProject(project, operation, { onRefused: () => {} });
    if (done) clear();
    else setState((state) => ({ ...state, failed: true }));
    return done;
  };

  const taken = selected.length === 1 ? selected[0]!.title : String(selected.length);
  /** Says where the books are now. `category` is the one into which they were moved. */
  const takeOff = (operation: (root: BoardDocument) => BoardDocument, category?: FunctionalCategory) => {
    const done = run(operation);
    if (done) tellTakenOff(listThatShows(project.getRoot(), refs[0]!, onOrder, category), done.step, taken);
  };
  const moveFolder = (mapRef: ElementRef) => {
    const moved = run((newest) => moveToDeskFolder(newest, refs, mapRef, scope));
    if (!moved) return;
    const name = folders.find((folder) => sameElementRef(folder.mapRef, mapRef))!.title;
    tellTakenOff(onOpenFunctionalMap && { name, open: () => onOpenFunctionalMap(mapRef) }, moved.step, taken);
  };

  const { visible } = functionalWorkspaceOf(root);
  const categories = [...new Set([...visible, ...PRIMARY_FUNCTIONAL_CATEGORIES])];
  return {
    active: selected.length > 0 || mode === 'restore',
    mode,
    setMode: (next) => setState((state) => ({ ...state, mode: next })),
    failed,
    keys: selected.map(({ key }) => key),
    start: (key) => choose([key]),
    toggle: (key) => choose(chosen.includes(key) ? chosen.filter((other) => other !== key) : [...chosen, key]),
    clear,
    hidden: books.filter(({ key }) => cards[key]?.hidden),
    chosenFolders: mode === 'move' ? folderMoveTargets(folders, refs, scope) : [],
    usedNames: folders.map(({ title }) => title),
    folderMap: (ref) => folders.find((folder) => sameElementRef(folder.ref, ref))?.mapRef,
    // On a folder's desk, the reading category leads back to the project's own desk.
    categories: scope ? categories : categories.filter((category) => category !== 'bib'),
    create: (name) => void run((newest) => createDeskFolder(newest, refs, name, scope)),
    moveFolder,
    moveCategory: (category) => takeOff((newest) => moveDeskItemsToCategory(newest, refs, category, scope), category),
    remove: () => takeOff((newest) => hideOnDesk(newest, refs, scope)),
    restore: (ref) => void run((newest) => restoreOnDesk(newest, [ref], scope)),
  };
}
