import { patched } from '../../base/patched';
import type { ElementTreeItem } from '../collection/element-tree-item';
import type { Draft } from '../edit/edit-root';
import { updateRecord } from '../edit/update-record';
import { type ElementKey, type ElementRef, elementKey, sameElementRef } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import type { OrderPlacement } from '../records/map/order-placement';
import { inletOfElement } from './inlets';
import type { SlotPoint } from './slots';

/** The work that the table belongs to, or null for the main table. */
export type OrderTableWork = ElementRef | null;

const isTablePlacement = ({ table, parent, desk }: OrderPlacement, work: OrderTableWork): boolean =>
  work ? table === 'work' && sameElementRef(parent, work) : !table && !parent && !desk;

/** The place of an element on a table, also if it was removed from there. */
export const placementOn = ({ orderPlacements }: FunctionalRecord, work: OrderTableWork): OrderPlacement | undefined =>
  orderPlacements?.find((placement) => isTablePlacement(placement, work));

export const placementPoint = (placement: OrderPlacement | undefined): SlotPoint | undefined =>
  placement?.x === undefined || placement.y === undefined
    ? undefined
    : { x: placement.x, y: placement.y, page: placement.page ?? 0 };

const visiblePlacements = ({ orderPlacements = [] }: FunctionalRecord): readonly OrderPlacement[] =>
  orderPlacements.filter(({ table, hidden }) => !table && !hidden);

/** The place that is used if an element has several: its own, else that in its intake order. */
export function preferredPlacement(
  item: ElementTreeItem,
  record: FunctionalRecord,
  parent: ElementKey = '',
): OrderPlacement | undefined {
  const placements = visiblePlacements(record).filter((placement) => {
    return (placement.parent ? elementKey(placement.parent) : '') === parent;
  });
  const inlet = inletOfElement(item, record);
  return (
    placements.find(({ desk }) => !desk) ??
    placements.find((placement) => placement.desk === inlet && placementPoint(placement)) ??
    placements.find(placementPoint) ??
    placements[0]
  );
}

/** The place of an element on the main table. Without a place of its own, one below a parent is used. */
export function mainPlacement(item: ElementTreeItem, record: FunctionalRecord): OrderPlacement | undefined {
  if (!record.orderPlacements) return undefined;
  const preferred = preferredPlacement(item, record);
  if (placementPoint(preferred)) return preferred;
  const visible = visiblePlacements(record);
  return visible.find(placementPoint) ?? preferred ?? visible[0];
}

/** Sets or changes the place of an element on a table. */
export function writeTablePlacement(
  draft: Draft,
  ref: ElementRef,
  work: OrderTableWork,
  changes: { [K in keyof OrderPlacement]?: OrderPlacement[K] | undefined },
): void {
  const before = placementOn(draft.record(ref), work) ?? {
    ...(work && { table: 'work' }),
    parent: work,
    level: 1,
  };
  replaceTablePlacement(draft, ref, work, patched(before, changes));
}

/** Without `placement`, the place is removed. */
export function replaceTablePlacement(
  draft: Draft,
  ref: ElementRef,
  work: OrderTableWork,
  placement: OrderPlacement | undefined,
): void {
  const { orderPlacements = [] } = draft.record(ref);
  const at = orderPlacements.findIndex((other) => isTablePlacement(other, work));
  const placed = placement ? [placement] : [];
  const placements = at < 0 ? [...orderPlacements, ...placed] : orderPlacements.toSpliced(at, 1, ...placed);
  updateRecord(draft, ref, { orderPlacements: placements.length > 0 ? placements : undefined });
}
