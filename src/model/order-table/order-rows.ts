/*
 * Decides which elements belong to the order and derives a row for each, with its day, groups and
 * flags. `buildOrderRows` is the way in and keeps its results per document, so asking again
 * returns the same object. `makeRows` works in a fixed sequence: agenda items, other elements in
 * the order, the focus, children from material relations, and finally inherited groups, which need
 * the finished children. The timeline and the evidence are computed only when asked for. Single
 * rows are memoized as well, so they must never be changed in place.
 */
import { dateOfNode, isIsoDate, localDateOf, timeOf } from '../../base/dates';
import { memoizeLatest, memoizeWeak, once } from '../../base/memoize';
import { OWN_MAP_SOURCE } from '../../content/vocabulary/element-provenance';
import type { FactProperty } from '../../content/vocabulary/element-vocabulary';
import { storedDates } from '../board/stored-dates';
import type { BoardDocument, BoardNode } from '../board/types';
import { loneItem } from '../collection/element-tree';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { type ElementEntry, elementEntries, elementEntry, entriesByKey } from '../edit/element-index';
import { orderDay } from '../element/due';
import { isArchived } from '../element/marks';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import { type FunctionalRecord, isRecognizedEvent } from '../records/functional-record';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import { agendaItems } from './agenda-rows';
import { changedItem, compareTexts, compareTitles } from './order-item';
import { type OrderProof, proofsOf } from './order-proofs';
import { relatedLinks, statedLinks } from './related-links';

type OrderGroup = 'history' | 'conflicts';

/** An element in the person's order. */
export interface OrderRow {
  item: ElementTreeItem;
  record: FunctionalRecord;
  /** YYYY-MM-DD, or empty. */
  day: string;
  /**
   * Can hold more than the row's own record implies, since `spreadGroups` passes groups down to
   * children.
   */
  groups: ReadonlySet<OrderGroup>;
  /** The person has placed it on the table by date or on the reading desk. */
  pinned: boolean;
  archived: boolean;
  /** The app has made it, and nobody has used it as a folder. */
  madeByApp: boolean;
}

export interface OrderRows {
  rows: ReadonlyMap<ElementKey, OrderRow>;
  /** Rows with a day or a pin, sorted by day. */
  readonly timeline: readonly OrderRow[];
  /** Related rows, in both directions. */
  links: ReadonlyMap<ElementKey, ReadonlySet<ElementKey>>;
  /** The top level of the collection, categories first. */
  roots: readonly ElementTreeItem[];
  /** Returns the evidence of an element. */
  proofsFor(key: ElementKey): readonly OrderProof[];
}

/** The rows of a project; `focus` is always included. */
export function buildOrderRows(root: BoardDocument, focus?: ElementRef | null): OrderRows {
  const known = knownRows(root);
  const rowsWith = (added?: ElementEntry): OrderRows => {
    const rows = known.get(added?.key) ?? makeRows(root, added);
    known.set(added?.key, rows);
    return rows;
  };
  // The rows without the focus are built first, because they show whether it needs adding at all.
  // If it has a row or no such element exists, this shared result is returned.
  const rows = rowsWith();
  const added = focus && !rows.rows.has(elementKey(focus)) && elementEntry(root, focus);
  return added ? rowsWith(added) : rows;
}

/**
 * One map per document object, where the key `undefined` stands for the rows without an added
 * element. This relies on edits producing a new document; one changed in place would keep its old
 * rows.
 */
const knownRows = memoizeWeak((_root: BoardDocument) => new Map<ElementKey | undefined, OrderRows>());

function makeRows(root: BoardDocument, added?: ElementEntry): OrderRows {
  const { deskState } = functionalWorkspaceOf(root);
  const { books = {} } = deskState ?? {};
  // A hidden book stays in the stored state but doesn't count as being on the desk.
  const onDesk = new Set(Object.keys(books).filter((key) => !books[key]!.hidden));
  const rows = new Map<ElementKey, OrderRow>();
  // Adding an item whose key already has a row replaces that row. The loop over materials below
  // uses this to give works their children.
  const add = (item: ElementTreeItem): void => {
    const { key } = item;
    const entry = entriesByKey(root).get(key)!;
    const { node, record, categories } = entry;
    const pinned = !!record.orderTable || onDesk.has(key);
    rows.set(key, makeRow(item, node, record, categories, isArchived(entry), pinned));
  };

  const materials = materialsOf(root);
  const isMaterial = new Set([...materials.values()].flat());
  // Agenda items go first: the next loop skips keys that have a row, so their items aren't
  // replaced by those from `itemOf`.
  for (const item of agendaItems(root).items) add(item);
  for (const entry of elementEntries(root)) {
    const { key, record } = entry;
    if (!rows.has(key) && (isInOrder(record) || isMaterial.has(key) || onDesk.has(key))) add(itemOf(root, entry));
  }
  if (added) add(itemOf(root, added));
  for (const [key, held] of materials) {
    const item = rows.get(key)?.item;
    // A work that names itself is skipped, and a material without a row adds nothing.
    const children = held.filter((child) => child !== key).flatMap((child) => rows.get(child)?.item ?? []);
    // The set drops children that are already there, by object identity. If nothing new remains,
    // `changedItem` returns the same item, and the memoized row can be reused.
    if (item) add(changedItem(item, { children: [...new Set([...item.children, ...children])] }));
  }
  // Has to follow the loop above; otherwise materials wouldn't inherit the groups of their works.
  spreadGroups(rows);

  // Sorted on first access only. Pinned rows without a day compare as `9999-99-99` and so end up
  // last; equal days are sorted by title.
  const timeline = once(() =>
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
    links: relatedLinks(rows, ({ record }) => record),
    roots: agendaItems(root).home,
    proofsFor: (key) => proofsOf(root, rows, key),
  };
}

/** Relations from works to their materials. */
function materialsOf(root: BoardDocument): ReadonlyMap<ElementKey, readonly ElementKey[]> {
  const materials = new Map<ElementKey, ElementKey[]>();
  for (const { key, record } of elementEntries(root)) {
    for (const link of statedLinks(record)) {
      if (link.type === 'material') materials.set(key, [...(materials.get(key) ?? []), link.key]);
    }
  }
  return materials;
}

const itemOf = (root: BoardDocument, entry: ElementEntry): ElementTreeItem =>
  changedItem(loneItem(root, entry), { isCategory: !!entry.record.personalCategory || !!entry.record.orderFolder });

/**
 * An empty list of placements doesn't count as a place.
 */
const isInOrder = (record: FunctionalRecord): boolean =>
  !!record.orderFolder ||
  !!record.orderMaterial ||
  !!record.orderPlacements?.length ||
  !!record.sourceOrder ||
  !!record.orderTable;

/**
 * Equal arguments give the same row object. `rowOf` must therefore depend on nothing but its
 * arguments; that is why `pinned` and `archived` are passed in.
 */
const makeRow = memoizeLatest(rowOf);

function rowOf(
  item: ElementTreeItem,
  node: BoardNode,
  record: FunctionalRecord,
  categories: ElementEntry['categories'],
  archived: boolean,
  pinned: boolean,
): OrderRow {
  const { historyRole, sourceOrder } = record;
  const topics = record.element?.facts?.filter(({ property, confirmed }) => confirmed && property === 'topic') ?? [];
  // The line break keeps the title and topics apart, so a word at the end of one can't merge with
  // the start of the next.
  const about = [item.title, ...topics.map(({ value }) => value)].join('\n');
  const groups = new Set<OrderGroup>();
  if (historyRole || sourceOrder?.kind === 'event' || categories.includes('history') || HISTORY.test(about)) {
    groups.add('history');
  }
  if (historyRole === 'conflict' || CONFLICT.test(about)) groups.add('conflicts');
  const madeByApp = node.source === OWN_MAP_SOURCE && !record.orderFolderViews;
  return { item, record, day: dayOf(node, record), groups, pinned, archived, madeByApp };
}

/**
 * Matches whole words in any case, with letters and digits of any script as neighbours that
 * prevent a match. `Geschichte: Tor` matches, `Geschichten` and `Stadtgeschichte` don't.
 */
const HISTORY = /(?<![\p{L}\p{N}])(history|geschichte|historie)(?![\p{L}\p{N}])/iu;
const CONFLICT = /(?<![\p{L}\p{N}])(conflicts?|konflikte?|konfliktpakete?|conflictline)(?![\p{L}\p{N}])/iu;

/**
 * Ordered by precedence: an earlier property wins wherever its fact is stored.
 */
const DATE_FACTS: readonly FactProperty[] = [
  'eventAt',
  'dueAt',
  'referenceDate',
  'publishedAt',
  'issuedAt',
  'editorialDate',
];

function dateFact(record: FunctionalRecord): unknown {
  // Its date is its own, and the person may have taken it away.
  if (isRecognizedEvent(record)) return undefined;
  for (const wanted of DATE_FACTS) {
    const fact = record.element?.facts?.find(({ property, confirmed }) => confirmed && property === wanted);
    if (fact) return fact.value;
  }
  return undefined;
}

/** The first available date. */
function dayOf(node: BoardNode, record: FunctionalRecord): string {
  const { sourceDate, sourceOrder } = record;
  // Candidates in order of precedence. One that is missing or invalid passes the turn on: with a
  // source date of `2020-13-01` and an `eventAt` fact of `2026-02-03T10:00`, the day is
  // `2026-02-03`.
  const dates: unknown[] = [
    orderDay({ node, record }),
    dateOfNode(storedDates(node)),
    sourceDate,
    sourceOrder?.kind === 'fact' && sourceOrder.sourceDate,
    dateFact(record),
  ];
  for (const date of dates) {
    // Only the first ten characters are checked as a date, but the whole text goes to `timeOf`, so
    // a time of day is kept for the conversion.
    if (typeof date === 'string' && isIsoDate(date.slice(0, 10))) return localDateOf(timeOf(date));
  }
  return '';
}

/** Descendants of a group's rows belong to the group too. */
function spreadGroups(rows: Map<ElementKey, OrderRow>): void {
  const reached: Readonly<Record<OrderGroup, Set<ElementKey>>> = { history: new Set(), conflicts: new Set() };
  for (const [key, { groups }] of rows) for (const group of groups) reached[group].add(key);
  for (const group of ['history', 'conflicts'] as const) {
    // The loop also visits rows that are added during it.
    for (const key of reached[group]) {
      // Children may have no row; the walk doesn't continue below them.
      const row = rows.get(key);
      if (!row) continue;
      // A copy is stored because the memoized row may also be in use for another document.
      if (!row.groups.has(group)) rows.set(key, { ...row, groups: new Set([...row.groups, group]) });
      // A set takes each key once, so the walk ends even if items contain each other.
      for (const child of row.item.children) reached[group].add(child.key);
    }
  }
}
