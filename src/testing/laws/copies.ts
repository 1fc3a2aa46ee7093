import { ModelError } from '../../base/refuse';
import { STANDARD_ORDER_KEYS, standardScopeKey } from '../../content/categories/standard-order-keys';
import { lastingItemId } from '../../mainmap/items/map-item';
import { nodeItem } from '../../mainmap/items/node-item';
import { withoutLostBoards } from '../../model/board/all-boards/tidy-project';
import { findBoard, listBoards } from '../../model/board/board-path';
import { neededFiles } from '../../model/board/files/element-files';
import { chosenItemIds, itemIdOf } from '../../model/board/item-ids';
import { isDefinitionBound } from '../../model/board/node-definition';
import { findTwins } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { duplicateNodes } from '../../model/canvas/duplicate-nodes';
import { isDerivedRecordCurrent } from '../../model/collection/derived-records';
import { deskFoldersOf } from '../../model/desk/desk-folders';
import { editRoot } from '../../model/edit/edit-root';
import { elementEntries, elementEntry } from '../../model/edit/element-index';
import { withParts } from '../../model/edit/work-parts';
import { lastingKey } from '../../model/element/kept-refs';
import { star } from '../../model/element/marks';
import type { PreparedFile } from '../../model/files/prepare-file';
import { isOnPublicPage } from '../../model/map/for-others';
import { listMediaNodes, listProfileItems, showOnProfile } from '../../model/map/profile-items';
import { exportElementPackage } from '../../model/packages/export-package';
import { installElementPackage } from '../../model/packages/install-package';
import { type ElementRef, elementKey, uniqueRefs } from '../../model/records/element-ref';
import { isOfEditor, remapFunctionalRecord } from '../../model/records/functional-record';
import { functionalWorkspaceOf } from '../../model/records/functional-workspace';
import { contentsOfOrders, gatherLostContents, removeElements } from '../../model/removing/removed-orders';
import { collectReminderItems } from '../../model/standard-orders/reminder-items';
import { KEPT, prepareStorageKey } from '../../shell/element-storage';
import type { Chance } from '../random-project';
import { type Changes, Hand } from './hand';
import { none, same, stored } from './laws';

/** An element and what lies in it. */
function wholeOf(root: BoardDocument, ref: ElementRef): readonly ElementRef[] {
  const whole = [ref, ...contentsOfOrders(root, [ref])];
  const folders = deskFoldersOf(root, whole).flatMap((folder) => [folder.ref, folder.mapRef, ...folder.thoughts]);
  return uniqueRefs([...whole, ...folders]);
}

/** Everything that the project knows of these elements. */
function portraitOf(root: BoardDocument, refs: readonly ElementRef[]): unknown {
  const { priorityScopes = {} } = root.mainmap ?? {};
  const lists = STANDARD_ORDER_KEYS.map((key) => priorityScopes[standardScopeKey(key)]?.refs.map(elementKey) ?? []);
  return refs.map((ref) => {
    const entry = elementEntry(root, ref);
    if (!entry) return `${elementKey(ref)} is gone`;
    const { key, node, record, standard, categories, board } = entry;
    const { cover, wallpaperAssetId } = node.elementPresentation ?? {};
    const files = [
      node.assetId,
      cover?.assetId,
      wallpaperAssetId,
      ...(record.element?.versions ?? []).map((v) => v.assetId),
    ];
    const { edges, strokes } = findBoard(root, node.submapId ?? '') ?? {};
    return {
      // Words follow the texts, and cards on one board make room for each other.
      node: { ...node, word: isDefinitionBound(node) && node.word, reactiveCell: undefined },
      ...{ standard, categories, edges, strokes },
      // Tiles of the order table get a place when another one goes, so that they stay where they are.
      record: { ...record, orderPlacements: record.orderPlacements?.filter(({ parent }) => parent) ?? [] },
      isCurrent: isDerivedRecordCurrent(entry, functionalWorkspaceOf(root).records),
      files: files.map((id) => id && board.assets[id]?.src),
      lists: lists.map((list) => list.includes(key)),
      isOnProfile: listProfileItems(root).some((shown) => shown.key === key),
      isOnHome: chosenItemIds(root, 'homeItems')?.includes(itemIdOf(ref)),
    };
  });
}

/** What these elements name among the others. */
function namedBy(root: BoardDocument, refs: readonly ElementRef[], others: readonly ElementRef[]): readonly string[] {
  const unwanted = new Set(others.map(elementKey));
  return refs.flatMap((ref) => {
    const found: string[] = [];
    const { record, node } = elementEntry(root, ref)!;
    remapFunctionalRecord({ ...record }, (named) => {
      if (unwanted.has(elementKey(named))) found.push(`${elementKey(ref)} names ${elementKey(named)}`);
      return named;
    });
    const { board: boardId, element: nodeId } = node.noteFor ?? {};
    if (boardId && nodeId && unwanted.has(elementKey({ boardId, nodeId })))
      found.push(`${elementKey(ref)} is about it`);
    return found;
  });
}

function unusedFiles(root: BoardDocument): readonly string[] {
  const needed = neededFiles(root);
  return listBoards(root).flatMap(({ id, assets }) =>
    Object.keys(assets).flatMap((file) => (needed.get(id)!.has(file) ? [] : `${id}: ${file}`)),
  );
}

interface Copied {
  root: BoardDocument;
  original: readonly ElementRef[];
  copy: readonly ElementRef[];
}

/** Ways in which something comes to be in a project twice. */
const WAYS: readonly ((root: BoardDocument, chance: Chance) => Copied | undefined)[] = [
  function duplicate(root, chance) {
    const all = elementEntries(root);
    const orders = all.filter(({ node }) => findBoard(root, node.submapId ?? '')?.nodes.length);
    const { ref } = chance.pick(orders.length > 0 && chance.next() < 0.8 ? orders : all);
    const original = wholeOf(root, ref);
    const before = chooseSome(root, original, chance);
    const { root: after, ids } = duplicateNodes(before, ref.boardId, [ref.nodeId]);
    return { root: after, original, copy: wholeOf(after, { boardId: ref.boardId, nodeId: ids[0]! }) };
  },
  function install(root, chance) {
    const works = elementEntries(root).filter(({ record }) => isOfEditor(record));
    if (works.length === 0) return undefined;
    const { ref } = chance.pick(works);
    const original = withParts(root, [ref]);
    const before = chooseSome(root, original, chance);
    const after = installElementPackage(before, stored(exportElementPackage(before, ref))).root;
    const known = new Set(elementEntries(before).map(({ key }) => key));
    const copy = elementEntries(after).flatMap((entry) => (known.has(entry.key) ? [] : entry.ref));
    return copy.length > 0 ? { root: after, original, copy } : undefined;
  },
];

/** Gives some a star, and puts one on Korvo Home and all photos on the profile. */
function chooseSome(root: BoardDocument, refs: readonly ElementRef[], chance: Chance): BoardDocument {
  const keys = new Set(refs.map(elementKey));
  return editRoot(root, (draft) => {
    for (const _ of [1, 2, 3]) star(draft, chance.pick(refs), true);
    const media = listMediaNodes(draft.root).flatMap(({ key, ref }) => (keys.has(key) ? ref : []));
    for (const ref of media) draft.replaceRoot(showOnProfile(draft.root, ref, true));
    // Earlier versions have stored mere ids.
    const namesOf = (chosen: readonly ElementRef[]) =>
      chosen.map((ref) => (findTwins(draft.tree, ref.nodeId).length === 1 ? ref.nodeId : itemIdOf(ref)));
    if (media.length > 0) draft.changeMainmap({ profileItems: namesOf(media) });
    draft.changeMainmap({ homeItems: namesOf([chance.pick(refs)]) });
  }).root;
}

/** The copies that others would see, or that lie on Korvo Home, though nobody has put them there. */
function shownCopies(root: BoardDocument, copy: readonly ElementRef[]): readonly string[] {
  const onHome = new Set(chosenItemIds(root, 'homeItems'));
  const onProfile = new Set(listProfileItems(root).map(({ key }) => key));
  return copy.flatMap((ref) => {
    const isShown = onProfile.has(elementKey(ref)) && !isOnPublicPage(root, ref.boardId);
    return isShown || onHome.has(itemIdOf(ref)) ? elementKey(ref) : [];
  });
}

/** Names under which the device would keep something about more than one of these elements. */
function sharedNames(root: BoardDocument, refs: readonly ElementRef[]): readonly string[] {
  const names = refs.flatMap((ref) => {
    const { node, board } = elementEntry(root, ref)!;
    const kept = Object.keys(KEPT).map((kind) => prepareStorageKey(kind as keyof typeof KEPT, root, ref));
    return [...kept, `form ${lastingKey(root, ref)}`, `map ${lastingItemId(root, nodeItem(node, board))}`];
  });
  const reminders = collectReminderItems(root, 'de', 0).map(({ id }) => `reminder ${id}`);
  const all = [...names, ...reminders];
  return all.filter((name, at) => all.indexOf(name) !== at);
}

/** What can't be done changes nothing. */
function attempt<T>(change: () => T): T | undefined {
  try {
    return change();
  } catch (error) {
    if (error instanceof ModelError || (error as Error).name === 'ProgramError') return undefined;
    throw error;
  }
}

/**
 * Copies an element and changes one of the two, with what lies in it: they share nothing that this could change in the
 * other one. The project itself stays as it is.
 */
export function checkCopies(
  project: BoardDocument,
  chance: Chance,
  changes: Changes,
  files: readonly PreparedFile[],
): void {
  if (elementEntries(project).length === 0) return;
  const way = chance.pick(WAYS);
  // Whatever is removed brings up what lies on boards that nothing opens.
  const copied = attempt(() => way(gatherLostContents(project), chance));
  if (!copied) return;
  const { root, original, copy } = copied;
  none(namedBy(root, copy, original), 'a copy leads to nothing in its original');
  none(shownCopies(root, copy), 'a copy is shown nowhere until somebody puts it there');
  none(sharedNames(root, uniqueRefs([...original, ...copy])), 'the device keeps a copy and its original apart');
  const unused = new Set(unusedFiles(root));
  const left = withoutLostBoards(removeElements(root, [...original, ...copy], 'remove'));
  const spare = unusedFiles(left).filter((file) => !unused.has(file));
  none(spare, 'files go with the last that uses them');

  const [changed, other] = chance.next() < 0.5 ? [original, copy] : [copy, original];
  const reach = new Set(changed.map(elementKey));
  const before = portraitOf(root, other);
  const steps = [way.name, changed === copy ? 'in the copy' : 'in the original'];
  for (let after = root, at = 0; at < 4; at += 1) {
    if (!elementEntries(after).some(({ key }) => reach.has(key))) return;
    const name = chance.next() < 0.3 ? 'remove' : chance.pick(Object.keys(changes));
    const result = attempt(() => changes[name]!(after, new Hand(after, chance, files, new Set(), reach)));
    if (!result) continue;
    after = 'format' in result ? result : result.root;
    steps.push(name);
    same(portraitOf(after, other), before, `a copy and its original share nothing (${steps.join(', ')})`);
  }
}
