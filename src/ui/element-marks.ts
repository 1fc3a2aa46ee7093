import type { CatalogueHit } from '../model/catalogue/catalogue-hit';
import { type ElementRef, parseElementKey } from '../model/records/element-ref';
import type { ScheduleSource } from '../model/time/schedule';

/** Elements of the page that can be dragged onto a timeline. */
export const SCHEDULE_SOURCE_SELECTOR =
  '[data-board-id][data-node-id], [data-order-key], [data-atlas-entry-id], [data-schedule-atlas-id]';

/** Data attributes for everything that represents an element. */
export const elementMarks = ({ boardId, nodeId }: ElementRef) => ({ 'data-board-id': boardId, 'data-node-id': nodeId });

const hits = new WeakMap<Element, CatalogueHit>();

/** Registers the catalogue hit of an atlas tile. Can be used as a ref. */
export function registerScheduleHit(tile: Element | null, hit: CatalogueHit): void {
  if (tile) hits.set(tile, hit);
}

/** The element or hit at an event's target, if it can be scheduled. */
export function scheduleSourceAt(target: EventTarget | null): ScheduleSource | undefined {
  const source = target instanceof Element ? target.closest<HTMLElement>(SCHEDULE_SOURCE_SELECTOR) : null;
  if (!source || source.closest('[inert]')) return undefined;
  const { boardId, nodeId, orderKey, scheduleAtlasId, atlasEntryId } = source.dataset;
  if (boardId && nodeId) return { ref: { boardId, nodeId } };
  const ref = orderKey && readKey(orderKey);
  if (ref) return { ref };
  const hit = hits.get(source);
  if (hit) return { hit };
  const atlasId = scheduleAtlasId || atlasEntryId;
  return atlasId ? { atlasId } : undefined;
}

function readKey(key: string): ElementRef | undefined {
  try {
    return parseElementKey(key);
  } catch {
    return undefined;
  }
}
