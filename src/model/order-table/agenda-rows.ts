import { clockOfNode, type Dated, dateOfNode, daysBetween, isOnDays } from '../../base/dates';
import { memoizeWeak } from '../../base/memoize';
import type { BoardDocument } from '../board/types';
import { buildCollectionTree, loneItem, treeItems, withSameElements } from '../collection/element-tree';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { DUE, HAPPENING } from '../collection/tree-item';
import { type ElementEntry, elementEntries, elementEntry, entriesByKey } from '../edit/element-index';
import { isPendingIn } from '../element/archived-orders';
import { type DatedEntry, datesOn, entryOn, isNotedAppointment, isPlanned } from '../element/due';
import { isOwn } from '../element/own';
import { isTask } from '../element/task';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import { type FunctionalRecord, isRecognizedEvent, isRecognizedRecord } from '../records/functional-record';
import { functionalWorkspaceOf, NO_RECORD } from '../records/functional-workspace';
import { isInStandardOrder } from '../standard-orders/standard-orders';
import { listDayPlanEntries } from './day-plan';
import { changedItem, compareTexts, compareTitles } from './order-item';
import { relatedLinks } from './related-links';

type AgendaRowKind = 'event' | 'task' | 'reminder';

export interface AgendaRow {
  item: ElementTreeItem;
  kind: AgendaRowKind;
  /** YYYY-MM-DD, or empty. */
  day: string;
  /** HH:MM, or empty. */
  clock: string;
  /** An entry of the day plan, not an element that only has a date. */
  personal: boolean;
  reminderEnabled: boolean;
}

export interface AgendaModel {
  items: ReadonlyMap<ElementKey, ElementTreeItem>;
  /** Related elements, in both directions. */
  links: ReadonlyMap<ElementKey, ReadonlySet<ElementKey>>;
  agenda: readonly AgendaRow[];
  /** The top level of the collection, categories first. */
  home: readonly ElementTreeItem[];
}

/** Omits events before today. `focus` is always included as an item. */
export function buildAgendaModel(root: BoardDocument, today: string, focus?: ElementRef | null): AgendaModel {
  const { items: listed, home } = agendaItems(root);
  const items = new Map(listed.map((item) => [item.key, item]));
  const added = focus && !items.has(elementKey(focus)) && elementEntry(root, focus);
  if (added) items.set(added.key, loneItem(root, added));
  const { records } = functionalWorkspaceOf(root);
  return {
    items,
    links: relatedLinks(items, (_, key) => records[key] ?? NO_RECORD),
    agenda: listAgenda(root, today),
    home,
  };
}

interface Noted {
  item: ElementTreeItem;
  kind: AgendaRowKind;
}

interface AgendaItems {
  /** Items of the element tree come first. */
  items: readonly ElementTreeItem[];
  /** Entries of the day plan with a kind that the agenda can show. */
  planned: readonly Noted[];
  home: readonly ElementTreeItem[];
}

/** The person's elements. Those of the day plan have the kind with which they were planned. */
export const agendaItems = (root: BoardDocument): AgendaItems => listItems(withSameElements(root));

const listItems = memoizeWeak((root: BoardDocument): AgendaItems => {
  const tree = buildCollectionTree(root);
  const known = treeItems(tree);
  const home = [...tree.categories, ...tree.roots];
  const entries = entriesByKey(root);
  const planned = listDayPlanEntries(root).flatMap(({ ref }) => {
    const entry = entries.get(elementKey(ref))!;
    const kind = plannedKind(entry);
    const item = kind && (known.get(entry.key) ?? loneItem(root, entry));
    return item ? { item: changedItem(item, { kind }), kind } : [];
  });
  const plans = new Map(planned.map(({ item }) => [item.key, item]));
  if (planned.length === 0) return { items: tree.all, planned, home };
  const shown = ({ key }: ElementTreeItem) => plans.get(key) ?? known.get(key)!;
  const others = [...plans.values()].filter(({ key }) => !known.has(key));
  return { items: [...tree.all.map(shown), ...others], planned, home: home.map(shown) };
});

function plannedKind(entry: ElementEntry): AgendaRowKind | undefined {
  const { mapline, element } = entry.record;
  if (mapline?.role === 'reminder') return 'reminder';
  if (isTask(entry)) return 'task';
  return mapline?.role === 'event' || element?.kind === 'event' ? 'event' : undefined;
}

/** What the person has noted in other lists and on boards. */
function listElsewhere(root: BoardDocument, { items }: AgendaItems): readonly Noted[] {
  const isListed = new Set(items.map(({ key }) => key));
  return elementEntries(root).flatMap((entry) => {
    const kind = isListed.has(entry.key) || !isPendingIn(root, entry) ? undefined : notedKind(root, entry);
    return kind && (isOwn(root, entry) || isPlanned(entry))
      ? { item: changedItem(loneItem(root, entry), { kind }), kind }
      : [];
  });
}

/** Tasks, and appointments that are in the calendar. */
function notedKind(root: BoardDocument, entry: ElementEntry): AgendaRowKind | undefined {
  if (isTask(entry)) return 'task';
  const isEvent = isPlanned(entry) || (isNotedAppointment(entry) && isInStandardOrder(root, 'calendar', entry));
  return isEvent ? 'event' : undefined;
}

/** What the person has noted first, then other elements with a date or due date. */
function listAgenda(root: BoardDocument, today: string): AgendaRow[] {
  const rows = new Map<ElementKey, AgendaRow>();
  const add = (
    item: ElementTreeItem,
    kind: AgendaRowKind,
    entry: DatedEntry,
    known: Dated,
    personal: boolean,
  ): void => {
    const time = isPlanned(entry) ? entry.node : known;
    const start = dateOfNode(time);
    // What lasts some days and has begun earlier takes place today, too. A task isn't late before its last one.
    const isRunning = start < today && isOnDays(time, today);
    const day = isRunning ? today : start;
    if (kind === 'event' && day && day < today) return;
    rows.set(item.key, {
      item,
      kind,
      day,
      clock: isRunning ? '' : clockOfNode(time),
      personal,
      reminderEnabled: !!entry.node.reminderEnabled,
    });
  };
  const entries = entriesByKey(root);
  const pendingEntry = ({ key }: ElementTreeItem): DatedEntry | undefined => {
    const entry = entries.get(key)!;
    return isPendingIn(root, entry) ? entryOn(today, entry) : undefined;
  };

  const known = agendaItems(root);
  const { items, planned } = known;
  const spokenFor = withOwnEvent(root, items);
  for (const { item, kind } of [...planned, ...listElsewhere(root, known)]) {
    const entry = pendingEntry(item);
    if (entry) add(item, kind, entry, entry.node, !isPlanned(entry));
  }
  for (const item of items) {
    const entry = rows.has(item.key) ? undefined : pendingEntry(item);
    const isSpokenFor = spokenFor.has(item.key);
    // The person may have set a time for the file too.
    if (!entry || (isSpokenFor && !dateOfNode(entry.node) && !isPlanned(entry))) continue;
    const time = isSpokenFor ? undefined : item.times.find(({ kind }) => HAPPENING.test(kind) || DUE.test(kind));
    const isHappening =
      item.kind === 'event' || (time ? HAPPENING.test(time.kind) : notedKind(root, entry) === 'event');
    const isEvent = isHappening && !isTask(entry) && !isDueBill(entry.record);
    if (!isEvent && !time && !isTask(entry)) continue;
    // Events of the sources often have no day, and can't be ticked off.
    if (isEvent && !time && !dateOfNode(entry.node) && !isPlanned(entry)) continue;
    add(item, isEvent ? 'event' : 'task', entry, isSpokenFor ? entry.node : datesOn(today, item.timing), false);
  }
  return [...rows.values()].sort(compareAgendaRows);
}

/** By time; rows without a day come last. */
export const compareAgendaRows = (one: AgendaRow, other: AgendaRow): number =>
  compareTexts(one.day || '9999', other.day || '9999') ||
  compareTexts(one.clock, other.clock) ||
  compareTitles(one.item, other.item);

/** Files with a recognised event are omitted, since the event is listed as an element of its own. */
function withOwnEvent(root: BoardDocument, items: readonly ElementTreeItem[]): ReadonlySet<ElementKey> {
  const { records } = functionalWorkspaceOf(root);
  const events = items.map(({ key }) => records[key] ?? NO_RECORD).filter(isRecognizedEvent);
  return new Set(events.map(({ element }) => elementKey(element!.sourceRef!)));
}

/**
 * Whether an element is the due date of a bill, which stays until it's settled. One that was over when the bill was read
 * isn't: old papers have mostly been paid. A day more is left, since `checkedAt` may be on the next one in UTC.
 */
function isDueBill(record: FunctionalRecord): boolean {
  const due = isRecognizedRecord(record) && record.element!.facts?.find(({ property }) => property === 'dueAt');
  return !!due && !(due.checkedAt && daysBetween(String(due.value), due.checkedAt.slice(0, 10)) > 1);
}
