/*
 * Creates entries planned for a day and lists the elements that count as planned. One table
 * translates the kind chosen by the user into category, role and element kind; planForDay creates
 * the element from it within a running edit, and createDayPlanEntry wraps that for a whole
 * project. Listing filters the elements by origin first, then collects them category by category.
 * DAY_PLAN_SOURCE joins the two halves: it is written on creation, and the listing recognises
 * undated thoughts by it.
 */
import { composeMoment, dateOfNode } from '../../base/dates';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import type { MaplineRole } from '../../content/categories/mapline-names';
import { DAY_PLAN_SOURCE } from '../../content/vocabulary/element-provenance';
import type { ElementKind } from '../../content/vocabulary/element-vocabulary';
import { storedDates } from '../board/stored-dates';
import type { BoardDocument } from '../board/types';
import { type CategoryItem, categoryListItems } from '../collection/category-items';
import { createElement } from '../edit/create-element';
import { type Draft, type ImportResult, withResult } from '../edit/edit-root';
import { type ElementEntry, elementEntries } from '../edit/element-index';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import { putIntoItsList } from '../standard-orders/put-into-its-list';

/**
 * DayPlanKind is derived from the keys, so a new row also adds a new kind. `satisfies` checks each
 * row but keeps the literal types.
 */
const DAY_PLAN_KINDS = {
  thought: { category: 'notes', role: 'thought', kind: 'text' },
  task: { category: 'tasks', role: 'task', kind: 'task' },
  goal: { category: 'projects', role: 'milestone', kind: 'task' },
  event: { category: 'time', role: 'event', kind: 'event' },
  reminder: { category: 'time', role: 'reminder', kind: 'event' },
} as const satisfies Record<string, { category: FunctionalCategory; role: MaplineRole; kind: ElementKind }>;

export type DayPlanKind = keyof typeof DAY_PLAN_KINDS;

/** Creates an entry for a day, YYYY-MM-DD, and a time, HH:MM; both may be empty. */
export function planForDay(
  draft: Draft,
  planned: DayPlanKind,
  title: string,
  goal: string,
  date: string,
  clock: string,
): ElementRef {
  // An event, for example, gets the category 'time' and is created as a 'note', while its element
  // record says 'event'. Only tasks and goals are created as 'task'.
  const { category, role, kind } = DAY_PLAN_KINDS[planned];
  const ref = createElement(draft, category, {
    text: title,
    kind: kind === 'task' ? 'task' : 'note',
    ...composeMoment(date, clock),
    record: {
      mapline: { role, fields: { goal } },
      element: { version: 1, kind, visibility: 'personal', originSource: DAY_PLAN_SOURCE },
    },
  });
  putIntoItsList(draft, ref);
  return ref;
}

export const createDayPlanEntry: (
  root: BoardDocument,
  kind: DayPlanKind,
  title: string,
  goal: string,
  date: string,
  clock: string,
) => ImportResult = withResult(planForDay);

/** All planned elements, each once, in the order of the categories. */
export function listDayPlanEntries(root: BoardDocument): readonly CategoryItem[] {
  // Filtered once, before the categories are read, so that all four work on the same elements.
  const own = elementEntries(root).filter(isOwn);
  const entries = new Map<ElementKey, CategoryItem>();
  // An element found in two categories keeps the position of the first, because a Map doesn't move
  // a key that is set again; its item is then that of the later category.
  for (const category of ['time', 'tasks', 'notes', 'projects'] as const) {
    const among = category === 'notes' ? own.filter(isPlannedNote) : own;
    for (const entry of categoryListItems(root, category, among)) entries.set(elementKey(entry.ref), entry);
  }
  return [...entries.values()];
}

/** Neither from a catalogue nor derived from another element. */
function isOwn({ record: { functionalMap, element } }: ElementEntry): boolean {
  if (functionalMap) return false;
  if (!element) return true;
  // An element without a stated origin is treated as if it came from the day plan, so only a
  // different origin rules it out.
  const { importId, sourceRef, sourceLocator, visibility, originSource = DAY_PLAN_SOURCE } = element;
  const isFromElsewhere = !!importId || !!sourceRef || !!sourceLocator || originSource !== DAY_PLAN_SOURCE;
  return !isFromElsewhere && visibility !== 'public';
}

/** Thoughts without a day only count if they were created in the day plan. */
const isPlannedNote = ({ node, record }: ElementEntry): boolean =>
  !!dateOfNode(storedDates(node)) || record.element?.originSource === DAY_PLAN_SOURCE;
