import type { LibraryMaterial } from '../../content/vocabulary/element-vocabulary';
import type { BoardDocument } from '../board/types';
import { type Draft, editRoot, onRoot } from '../edit/edit-root';
import { updateRecord } from '../edit/update-record';
import { type ElementRef, elementKey } from '../records/element-ref';
import { functionalRecordOf } from '../records/functional-workspace';
import type { OrderPlacement } from '../records/map/order-placement';
import { takeFromFolders } from './folder-views';
import { folderViewOf } from './folders';
import { buildOrderBoard, type OrderBoardView } from './order-board';
import { freeSlotCursor, type SlotPoint, touches } from './slots';
import { type OrderTableWork, placementOn, placementPoint, writeTablePlacement } from './table-placement';

/** Sets the library drawer of an element, in addition to those for its content. */
export function chooseMaterial(draft: Draft, ref: ElementRef, material: LibraryMaterial): void {
  updateRecord(draft, ref, { orderMaterial: material });
}

export const setOrderMaterial = onRoot(chooseMaterial);

export const tablePlacementOf = (
  root: BoardDocument,
  work: OrderTableWork,
  ref: ElementRef,
): OrderPlacement | undefined => placementOn(functionalRecordOf(root, ref), work);

/** Places elements on a table: at the given place, else at their last one, else in free slots. */
export function layOnTable(
  draft: Draft,
  { nodes, used }: OrderBoardView,
  work: OrderTableWork,
  refs: readonly ElementRef[],
  wanted?: SlotPoint,
): void {
  const nextSlot = freeSlotCursor(used);
  for (const ref of refs) {
    const node = nodes.get(elementKey(ref));
    const placement = placementOn(draft.record(ref), work);
    const point = wanted ?? placementPoint(placement) ?? node?.point ?? nextSlot();
    writeTablePlacement(draft, ref, work, { ...point, level: placement?.level ?? node?.level ?? 1, hidden: undefined });
  }
}

/** Places an element from the library on the table, and removes it from the table's folders. */
export function placeOnOrderTable(
  root: BoardDocument,
  ref: ElementRef,
  inlet?: LibraryMaterial,
  point?: SlotPoint,
  work: OrderTableWork = null,
): BoardDocument {
  const view = buildOrderBoard(root, null, work);
  return editRoot(root, (draft) => {
    if (!draft.find(ref)) return;
    if (inlet) takeFromFolders(draft, work, [ref]);
    if (inlet === 'sources') chooseMaterial(draft, ref, inlet);
    layOnTable(draft, view, work, [ref], point);
  }).root;
}

/** Removes an element from a table. Its place is stored, and the contents of a removed folder return to the table. */
export function takeOffTable(draft: Draft, { nodes }: OrderBoardView, work: OrderTableWork, ref: ElementRef): void {
  const record = draft.record(ref);
  const placement = placementOn(record, work);
  if (placement?.hidden) return;
  const node = nodes.get(elementKey(ref));
  writeTablePlacement(draft, ref, work, { ...node?.point, level: placement?.level ?? node?.level ?? 1, hidden: true });

  const used = [...nodes.values()].filter((other) => other !== node).map(({ point }) => point);
  const crowded = folderViewOf(record, work).members.filter((member) => {
    const point = placementPoint(placementOn(draft.record(member), work));
    const isFree = point && !used.some((other) => touches(other, point));
    if (isFree) used.push(point);
    return !isFree;
  });
  const nextSlot = freeSlotCursor(used);
  for (const member of crowded) writeTablePlacement(draft, member, work, nextSlot());
}

export function hideFromOrderTable(root: BoardDocument, ref: ElementRef, work: OrderTableWork): BoardDocument {
  const view = buildOrderBoard(root, null, work);
  return editRoot(root, (draft) => takeOffTable(draft, view, work, ref)).root;
}

/** An element's current or last place on a table if no other tile covers it, else a free slot. */
export function freePointFor(root: BoardDocument, ref: ElementRef, work: OrderTableWork): SlotPoint {
  const { nodes } = buildOrderBoard(root, null, work);
  const node = nodes.get(elementKey(ref));
  const point = node?.point ?? placementPoint(tablePlacementOf(root, work, ref));
  const others = [...nodes.values()].filter((other) => other !== node).map((other) => other.point);
  return point && !others.some((other) => touches(other, point)) ? point : freeSlotCursor(others)();
}
