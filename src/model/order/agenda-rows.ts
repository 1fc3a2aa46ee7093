import { clockOfNode, type Dated, dateOfNode } from '../../base/dates';
import { keptFor } from '../../base/kept';
import type { BoardDocument, BoardNode } from '../board/types';
import type { ElementTreeItem } from '../catalogue/element-tree-item';
import type { CategoryItem } from '../operations/category-items';
import { elementsByKey } from '../operations/element-index';
import { buildCollectionTree, loneItem, treeItems } from '../operations/element-tree';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import { listDayPlanEntries } from './day-plan';
import { changedItem, compareTexts, compareTitles } from './order-item';
import { relatedLinks } from './related-links';

export type AgendaKind = 'event' | 'task' | 'reminder';

export interface AgendaRow {
  item: ElementTreeItem;
  kind: AgendaKind;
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
  /** Which elements are related to each other; both ways. */
  links: ReadonlyMap<ElementKey, ReadonlySet<ElementKey>>;
  agenda: readonly AgendaRow[];
  /** The top of the person's elements, the categories first. */
  home: readonly ElementTreeItem[];
}

/** Leaves out events before today. The focus is an element that gets an item in any case. */
export function buildAgendaModel(root: BoardDocument, today: string, focus?: ElementRef | null): AgendaModel {
  const { items, home } = agendaItems(root);
  const added = focus && !items.has(elementKey(focus)) && elementsByKey(root).get(elementKey(focus));
  const all = added ? new Map(items).set(added.key, loneItem(root, added)) : items;
  return {
    items: all,
    links: relatedLinks(all, functionalWorkspaceOf(root).records),
    agenda: listAgenda(root, today),
    home,
  };
}

interface AgendaItems {
  items: ReadonlyMap<ElementKey, ElementTreeItem>;
  /** Those of the day plan that the agenda knows how to show. */
  planned: readonly { item: ElementTreeItem; kind: AgendaKind; node: BoardNode }[];
  home: readonly ElementTreeItem[];
}

/** The person's elements, in which those of the day plan are what they were planned as. */
export const agendaItems = keptFor((root: BoardDocument): AgendaItems => {
  const tree = buildCollectionTree(root);
  const items = new Map(treeItems(tree));
  const planned = listDayPlanEntries(root).flatMap((entry) => {
    const kind = plannedKind(entry);
    if (!kind) return [];
    const key = elementKey(entry.ref);
    const item = changedItem(items.get(key) ?? loneItem(root, elementsByKey(root).get(key)!), { kind });
    items.set(key, item);
    return { item, kind, node: entry.node };
  });
  const home = [...tree.categories, ...tree.roots].map(({ key }) => items.get(key)!);
  return { items, planned, home };
});

function plannedKind({ node, record: { mapline, element } }: CategoryItem): AgendaKind | undefined {
  if (mapline?.role === 'reminder') return 'reminder';
  if (mapline?.role === 'event' || element?.kind === 'event') return 'event';
  return [node.kind, mapline?.role, element?.kind].includes('task') ? 'task' : undefined;
}

/** The day plan first; then whatever else has a date on which it happens or is due. */
function listAgenda(root: BoardDocument, today: string): AgendaRow[] {
  const rows = new Map<ElementKey, AgendaRow>();
  const add = (item: ElementTreeItem, kind: AgendaKind, node: BoardNode, time: Dated, personal: boolean): void => {
    const day = dateOfNode(time);
    if (kind === 'event' && day && day < today) return;
    rows.set(item.key, {
      item,
      kind,
      day,
      clock: clockOfNode(time),
      personal,
      reminderEnabled: !!node.reminderEnabled,
    });
  };

  const { items, planned } = agendaItems(root);
  const elements = elementsByKey(root);
  for (const { item, kind, node } of planned) if (node.status !== 'done') add(item, kind, node, node, true);
  for (const { key } of buildCollectionTree(root).all) {
    const { node } = elements.get(key)!;
    if (rows.has(key) || node.status === 'done') continue;
    const item = items.get(key)!;
    const time = item.times.find(({ kind }) => HAPPENING.test(kind) || DUE.test(kind));
    const isEvent = item.kind === 'event' || (time && HAPPENING.test(time.kind));
    if (isEvent || time || item.kind === 'task')
      add(item, isEvent ? 'event' : 'task', node, time ? datedBy(time) : node, false);
  }
  return [...rows.values()].sort(
    (one, other) =>
      compareTexts(one.day || '9999', other.day || '9999') ||
      compareTexts(one.clock, other.clock) ||
      compareTitles(one.item, other.item),
  );
}

const HAPPENING = /^(eventAt|event|appointment)$/i;
const DUE = /^(dueAt|due|deadline)$/i;

/** A bare date has no time of day. */
const datedBy = ({ value }: { value: string }): Dated => (value.length === 10 ? { start: value } : { moment: value });
