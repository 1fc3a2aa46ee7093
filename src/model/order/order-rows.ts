import { dateOfNode, isIsoDate } from '../../base/dates';
import { keptFor, keptOnce } from '../../base/kept';
import type { FactProperty } from '../../content/element-vocabulary';
import type { FunctionalCategory } from '../../content/functional-categories';
import type { BoardDocument, BoardNode } from '../board/types';
import type { ElementTreeItem } from '../catalogue/element-tree-item';
import { type ElementEntry, elementEntries, elementsByKey } from '../operations/element-index';
import { loneItem } from '../operations/element-tree';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import { agendaItems } from './agenda-rows';
import { changedItem, compareTexts, compareTitles } from './order-item';
import { type OrderProof, proofsOf } from './order-proofs';
import { relatedLinks, statedLinks } from './related-links';

export type OrderGroup = 'history' | 'conflicts';

/** An element that takes part in the person's order. */
export interface OrderRow {
  item: ElementTreeItem;
  /** YYYY-MM-DD, or empty. */
  day: string;
  groups: ReadonlySet<OrderGroup>;
  /** The person has put it onto the table by date, or onto the reading desk. */
  pinned: boolean;
}

export interface OrderRows {
  rows: ReadonlyMap<ElementKey, OrderRow>;
  /** Those with a day or a pin, by day. */
  readonly timeline: readonly OrderRow[];
  /** Which rows are related to each other; both ways. */
  links: ReadonlyMap<ElementKey, ReadonlySet<ElementKey>>;
  /** The top of the person's elements, the categories first. */
  roots: readonly ElementTreeItem[];
  /** What is known about an element's evidence. */
  proofsFor(key: ElementKey): readonly OrderProof[];
}

/** The rows of a project; an element in focus gets one in any case. */
export function buildOrderRows(root: BoardDocument, focus?: ElementRef | null): OrderRows {
  const known = knownRows(root);
  const rowsWith = (added?: ElementEntry): OrderRows => {
    const rows = known.get(added?.key) ?? makeRows(root, added);
    known.set(added?.key, rows);
    return rows;
  };
  const rows = rowsWith();
  const added = focus && !rows.rows.has(elementKey(focus)) && elementsByKey(root).get(elementKey(focus));
  return added ? rowsWith(added) : rows;
}

const knownRows = keptFor((_root: BoardDocument) => new Map<ElementKey | undefined, OrderRows>());

function makeRows(root: BoardDocument, added?: ElementEntry): OrderRows {
  const { records, assignments, deskState } = functionalWorkspaceOf(root);
  const books = deskState?.books ?? {};
  const elements = elementsByKey(root);
  const isOnDesk = (key: ElementKey): boolean => !!books[key] && !books[key].hidden;

  const rows = new Map<ElementKey, OrderRow>();
  for (const [key, item] of listItems(root, isOnDesk, added)) {
    const entry = elements.get(key)!;
    const pinned = !!entry.record.orderTable || isOnDesk(key);
    const known = knownRow.get(item);
    const row = known?.pinned === pinned ? known : makeRow(item, entry, assignments[key], pinned);
    knownRow.set(item, row);
    rows.set(key, row);
  }
  spreadGroup(rows, 'history');
  spreadGroup(rows, 'conflicts');

  const timeline = keptOnce(() =>
    [...rows.values()]
      .filter(({ day, pinned }) => day || pinned)
      .sort(
        (one, other) =>
          compareTexts(one.day || '9999-99-99', other.day || '9999-99-99') || compareTitles(one.item, other.item),
      ),
  );
  return {
    rows,
    get timeline() {
      return timeline();
    },
    links: relatedLinks(rows, records),
    roots: agendaItems(root).home,
    proofsFor: (key) => proofsOf(root, rows, key),
  };
}

/** The person's elements, and whatever else has a place in the order. */
function listItems(
  root: BoardDocument,
  isOnDesk: (key: ElementKey) => boolean,
  added?: ElementEntry,
): ReadonlyMap<ElementKey, ElementTreeItem> {
  const elements = elementEntries(root);
  const materials = new Map<ElementKey, readonly ElementKey[]>();
  for (const { key, record } of elements) {
    const links = statedLinks(record).filter(({ type }) => type === 'material');
    if (links.length > 0)
      materials.set(
        key,
        links.map((link) => link.key),
      );
  }
  const isMaterial = new Set([...materials.values()].flat());

  const items = new Map(agendaItems(root).items);
  for (const entry of elements) {
    const { key, record } = entry;
    if (!items.has(key) && (isInOrder(record) || isMaterial.has(key) || isOnDesk(key)))
      items.set(key, itemOf(root, entry));
  }
  if (added) items.set(added.key, itemOf(root, added));
  for (const [key, held] of materials) {
    const item = items.get(key);
    const children = held.filter((child) => child !== key).flatMap((child) => items.get(child) ?? []);
    if (item) items.set(key, changedItem(item, { children: [...new Set([...item.children, ...children])] }));
  }
  return items;
}

const itemOf = (root: BoardDocument, entry: ElementEntry): ElementTreeItem =>
  changedItem(loneItem(root, entry), { isCategory: !!entry.record.personalCategory || !!entry.record.orderFolder });

const isInOrder = (record: FunctionalRecord): boolean =>
  !!record.orderFolder ||
  !!record.orderMaterial ||
  !!record.orderPlacements?.length ||
  !!record.sourceOrder ||
  !!record.orderTable;

/** Each item has its row for as long as it is the same. */
const knownRow = new WeakMap<ElementTreeItem, OrderRow>();

function makeRow(
  item: ElementTreeItem,
  { node, record }: ElementEntry,
  categories: readonly FunctionalCategory[] = [],
  pinned: boolean,
): OrderRow {
  const { historyRole, sourceOrder } = record;
  const topics = factsOf(record, 'topic');
  const isAbout = (words: RegExp) => [item.title, ...topics].some((text) => words.test(String(text)));
  const groups = new Set<OrderGroup>();
  if (historyRole || sourceOrder?.kind === 'event' || categories.includes('history') || isAbout(HISTORY)) {
    groups.add('history');
  }
  if (historyRole === 'conflict' || isAbout(CONFLICT)) groups.add('conflicts');
  return { item, day: dayOf(node, record), groups, pinned };
}

const HISTORY = /(?<![\p{L}\p{N}])(history|geschichte|historie)(?![\p{L}\p{N}])/iu;
const CONFLICT = /(?<![\p{L}\p{N}])(conflicts?|konflikte?|konfliktpakete?|conflictline)(?![\p{L}\p{N}])/iu;

const factsOf = ({ element }: FunctionalRecord, wanted: FactProperty) =>
  (element?.facts ?? []).flatMap(({ property, confirmed, value }) => (property === wanted && confirmed ? value : []));

const DATE_FACTS: readonly FactProperty[] = [
  'eventAt',
  'dueAt',
  'referenceDate',
  'publishedAt',
  'issuedAt',
  'editorialDate',
];

/** The first of its dates that there is. */
function dayOf(node: BoardNode, record: FunctionalRecord): string {
  const { orderTable, sourceDate, sourceOrder } = record;
  const dates: unknown[] = [
    orderTable?.day,
    dateOfNode(node),
    sourceDate,
    sourceOrder?.kind === 'fact' && sourceOrder.sourceDate,
    DATE_FACTS.flatMap((property) => factsOf(record, property))[0],
  ];
  for (const date of dates) {
    const day = typeof date === 'string' ? date.slice(0, 10) : '';
    if (isIsoDate(day)) return day;
  }
  return '';
}

/** What lies below a row of the group belongs to it as well. */
function spreadGroup(rows: Map<ElementKey, OrderRow>, group: OrderGroup): void {
  const reached = new Set([...rows.keys()].filter((key) => rows.get(key)!.groups.has(group)));
  // A set also visits what is added on the way.
  for (const key of reached) {
    const row = rows.get(key);
    if (!row) continue;
    if (!row.groups.has(group)) rows.set(key, { ...row, groups: new Set([...row.groups, group]) });
    for (const child of row.item.children) reached.add(child.key);
  }
}
