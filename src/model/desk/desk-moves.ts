import type { Point } from '../../base/geometry';
import { refuse } from '../../base/refuse';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import { standardOrderKeyOf } from '../../content/categories/standard-order-keys';
import { DESK_FOLDER_SOURCE } from '../../content/vocabulary/element-provenance';
import { assignCategory } from '../edit/assign-category';
import { type Draft, onRoot } from '../edit/edit-root';
import { writeStandard } from '../edit/write-standard';
import { changeStandardRecord, chosenOrders } from '../element/standard-record';
import { type DeskCard, type DeskState, emptyDeskState } from '../records/desk-state';
import { type ElementKey, type ElementRef, elementKey, sameElementRef, uniqueRefs } from '../records/element-ref';
import { dropOnDesk } from './desk-drop';
import { folderMoveTargets, listDeskFolders } from './desk-folders';
import { cardsOnDesk, DESK_LAYOUT, placeDeskBooks } from './desk-layout';
import { findFreeDeskSpot } from './desk-room';
import { type DeskScope, readDesk, storeDesk } from './desk-store';
import { addMapMember, changeFunctionalMap } from './functional-maps';

const deskOrEmpty = (draft: Draft, scope: DeskScope): DeskState => readDesk(draft, scope) ?? emptyDeskState();

/** Changes the cards of some elements on a desk. Missing cards are created first. */
export function changeCards(
  draft: Draft,
  refs: readonly ElementRef[],
  scope: DeskScope,
  change: (card: DeskCard, key: ElementKey) => DeskCard,
): void {
  if (refs.length === 0) return;
  const desk = placeDeskBooks(
    deskOrEmpty(draft, scope),
    refs.map((ref) => ({ ref })),
  );
  const cards = refs.map(elementKey).map((key) => [key, change(desk.books[key]!, key)] as const);
  storeDesk(draft, { ...desk, books: { ...desk.books, ...Object.fromEntries(cards) } }, scope);
}

const shown = ({ hidden: _, ...card }: DeskCard): DeskCard => card;

/** Adds elements to a desk and keeps their pages from the previous desk. */
function openOnDesk(draft: Draft, refs: readonly ElementRef[], previous: DeskState, scope?: DeskScope): void {
  const opening = uniqueRefs(refs);
  const hidden = hiddenAmong(draft, opening, scope);
  changeCards(draft, opening, scope, (card, key) => {
    const before = previous.books[key];
    return { ...shown(card), ...(before && { open: before.open, page: before.page }) };
  });
  moveOffOthers(draft, hidden, scope);
}

function hiddenAmong(draft: Draft, refs: readonly ElementRef[], scope: DeskScope): readonly ElementRef[] {
  const { books } = deskOrEmpty(draft, scope);
  return refs.filter((ref) => books[elementKey(ref)]?.hidden);
}

/** Cards that are closer in both directions hide the title of the lower one. */
const TITLE_HEIGHT = 36;

/** Moves cards to the nearest free place if another one has taken theirs while they were hidden. */
function moveOffOthers(draft: Draft, refs: readonly ElementRef[], scope: DeskScope): void {
  const before = deskOrEmpty(draft, scope);
  const desk = refs.map(elementKey).reduce((state, key) => {
    const card = state.books[key]!;
    const others = cardsOnDesk(state, new Set([key]));
    const isNear = ({ x, y }: Point) => Math.abs(x - card.x) < TITLE_HEIGHT && Math.abs(y - card.y) < TITLE_HEIGHT;
    if (!others.some(isNear)) return state;
    return dropOnDesk(state, key, findFreeDeskSpot(card, card.size, DESK_LAYOUT.book.height, others));
  }, before);
  if (desk !== before) storeDesk(draft, desk, scope);
}

/** Hides elements on a desk. Their places are kept. */
export function hideOn(draft: Draft, refs: readonly ElementRef[], scope?: DeskScope): void {
  const { books } = deskOrEmpty(draft, scope);
  const moving = uniqueRefs(refs);
  if (moving.every((ref) => books[elementKey(ref)]?.hidden)) return;
  changeCards(draft, moving, scope, (card) => ({ ...card, hidden: true }));
}

export function restoreOn(draft: Draft, refs: readonly ElementRef[], scope?: DeskScope): void {
  const hidden = hiddenAmong(draft, uniqueRefs(refs), scope);
  changeCards(draft, hidden, scope, shown);
  moveOffOthers(draft, hidden, scope);
}

/** Removes an element from a map, even if it would be a member by rule. */
function excludeFromFunctionalMap(draft: Draft, mapRef: ElementRef, ref: ElementRef): void {
  const map = draft.record(mapRef).functionalMap ?? refuse('functional-map-reference');
  const { members = [], excluded = [] } = map;
  const isOther = (other: ElementRef) => !sameElementRef(other, ref);
  if (members.every(isOther) && !excluded.every(isOther)) return;
  changeFunctionalMap(draft, mapRef, {
    ...map,
    members: members.filter(isOther),
    excluded: [...excluded.filter(isOther), ref],
  });
}

/** Removes elements from the open desk folder. */
function detachFromDeskFolder(draft: Draft, refs: readonly ElementRef[], scope?: DeskScope): void {
  const folder = scope && draft.record(scope).functionalMap?.context;
  if (!folder || draft.record(folder).element?.originSource !== DESK_FOLDER_SOURCE) return;
  for (const ref of uniqueRefs(refs)) {
    excludeFromFunctionalMap(draft, scope, ref);
    const relations = draft.record(ref).element?.relations ?? [];
    const others = relations.filter(({ type, target }) => type !== 'part-of' || !sameElementRef(target, folder));
    if (others.length < relations.length) writeStandard(draft, ref, { relations: others });
  }
}

/** Moves books from the open desk into a folder and keeps their arrangement. */
export function moveIntoFolder(draft: Draft, refs: readonly ElementRef[], target: ElementRef, scope?: DeskScope): void {
  const moving = uniqueRefs(refs);
  if (moving.length === 0) return;
  const targets = folderMoveTargets(listDeskFolders(draft.root), moving, scope);
  if (!targets.some(({ mapRef }) => sameElementRef(mapRef, target))) refuse('desk-folder-destination');
  const previous = deskOrEmpty(draft, scope);
  detachFromDeskFolder(draft, moving, scope);
  for (const ref of moving) addMapMember(draft, target, ref);
  openOnDesk(draft, moving, previous, target);
  hideOn(draft, moving, scope);
}

/** No screen shows a category by itself: what was filed under one is in the built-in list of that name, if there is one. */
export function putIntoListOf(draft: Draft, ref: ElementRef, category: FunctionalCategory): void {
  const order = standardOrderKeyOf(category);
  const orders = chosenOrders(draft, ref);
  if (order && !orders.includes(order)) changeStandardRecord(draft, ref, { categories: [...orders, order] });
}

/** Moves books from the open desk to a category. Books of the reading category are placed on the project's own desk. */
export function moveToCategory(
  draft: Draft,
  refs: readonly ElementRef[],
  category: FunctionalCategory,
  scope?: DeskScope,
): void {
  if (category === 'bib' && !scope) return;
  const moving = uniqueRefs(refs);
  if (moving.length === 0) return;
  const previous = deskOrEmpty(draft, scope);
  detachFromDeskFolder(draft, moving, scope);
  for (const ref of moving) {
    assignCategory(draft, ref, category);
    putIntoListOf(draft, ref, category);
  }
  if (category === 'bib') openOnDesk(draft, moving, previous);
  hideOn(draft, moving, scope);
}

export const hideOnDesk = onRoot(hideOn);
export const restoreOnDesk = onRoot(restoreOn);
export const moveToDeskFolder = onRoot(moveIntoFolder);
export const moveDeskItemsToCategory = onRoot(moveToCategory);
