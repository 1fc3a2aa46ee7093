import { localDateOf, timeOf } from '../../base/dates';
import { memoizeWeak } from '../../base/memoize';
import type { MaplineRole } from '../../content/categories/mapline-names';
import { EXAMPLE_BOARD_PREFIX } from '../../content/vocabulary/element-provenance';
import { listBoards } from '../board/board-path';
import type { BoardDocument, BoardNode } from '../board/types';
import { isInCollection, loneItem } from '../collection/element-tree';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { boardEntries, type ElementEntry } from '../edit/element-index';
import type { ElementRef } from '../records/element-ref';
import type { ElementStandard } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import { type FunctionalWorkspace, functionalWorkspaceOf } from '../records/functional-workspace';

/** One date of an element, which may have several. */
export interface TimelineEntry {
  /** Unique per date. */
  key: string;
  ref: ElementRef;
  title: string;
  /** Milliseconds since 1970. A day without a time is placed at noon. */
  at: number;
  /** The stored date or date-time text. */
  date: string;
  allDay: boolean;
  /** The name of its system icon. */
  motif: string;
  cover?: string;
  /** The element is done. */
  done: boolean;
}

type EntryList = readonly TimelineEntry[];

/** The last result, and the lists of the boards that it consists of. */
let latest: { lists: ReadonlySet<EntryList>; entries: EntryList } = { lists: new Set(), entries: [] };

/** All dates of the person's elements, sorted. */
export const datedTimelineEntries = memoizeWeak((root: BoardDocument): EntryList => {
  const lists = new Set(listBoards(root).map((board) => entriesOn(root, board)));
  // Nearly sorted already, which makes sorting fast.
  const gone = new Set([...latest.lists].flatMap((list) => (lists.has(list) ? [] : list)));
  const added = [...lists].flatMap((list) => (latest.lists.has(list) ? [] : list));
  const entries = [...latest.entries.filter((entry) => !gone.has(entry)), ...added].sort(byTime);
  latest = { lists, entries };
  return entries;
});

const byTime = (one: TimelineEntry, other: TimelineEntry): number =>
  one.at - other.at || one.key.localeCompare(other.key);

interface BoardDates extends Pick<FunctionalWorkspace, 'records' | 'assignments'> {
  entries: EntryList;
}

const knownBoards = new WeakMap<BoardDocument, BoardDates>();

/** Cached per board, since the timeline is updated after every typed letter. */
function entriesOn(root: BoardDocument, board: BoardDocument): EntryList {
  const { records, assignments } = functionalWorkspaceOf(root);
  const known = knownBoards.get(board);
  if (known?.records === records && known.assignments === assignments) return known.entries;
  const elements = board.id.startsWith(EXAMPLE_BOARD_PREFIX) ? [] : boardEntries(root, board);
  const entries = elements.flatMap((element) => entriesOf(root, element));
  knownBoards.set(board, { records, assignments, entries });
  return entries;
}

interface ElementDates {
  /** Replaced whenever anything about the element changes. */
  item: ElementTreeItem;
  isListed: boolean;
  entries: EntryList;
}

const knownElements = new WeakMap<BoardNode, ElementDates>();
const NONE: EntryList = [];

function entriesOf(root: BoardDocument, element: ElementEntry): EntryList {
  const { node, record } = element;
  const mayHaveDates = !!node.moment || !!node.start || !!record.orderTable || !!record.element?.facts;
  if (!mayHaveDates || record.functionalMap) return NONE;
  const isListed = isInCollection(root, element);
  if (!isListed && isMaterial(element) && !record.orderTable?.day) return NONE;

  const item = loneItem(root, element);
  const known = knownElements.get(node);
  if (known?.item === item && known.isListed === isListed) return known.entries;
  const entries = makeEntries(element, isListed ? item : undefined);
  knownElements.set(node, { item, isListed, entries });
  return entries;
}

/** Whether an element was added as part of something else. Only dates of collected or noted elements are listed. */
export const isMaterial = ({ node, record }: Pick<ElementEntry, 'node' | 'record'>): boolean =>
  !!node.source || !!node.submapId || !!record.element;

const ROLE_ICONS: Partial<Record<MaplineRole, string>> = {
  event: 'appointment',
  thought: 'thought',
  task: 'task',
  reminder: 'reminder',
};

function makeEntries({ node, key, ref, record }: ElementEntry, item?: ElementTreeItem): EntryList {
  const { role } = record.mapline ?? {};
  return datesOf(node, record).map(({ date, at, allDay }) => ({
    key: `${key}@${allDay ? date : at}`,
    ref,
    title: item?.title ?? node.text,
    at,
    date,
    allDay,
    motif: (role && ROLE_ICONS[role]) ?? item?.kind ?? 'appointment',
    cover: item?.cover,
    done: node.status === 'done',
  }));
}

type EntryDate = Pick<TimelineEntry, 'date' | 'at' | 'allDay'>;

/** Whether an element comes from elsewhere: then its date is that of its publication, and can't be changed. */
export const isExternal = ({ visibility, importId, sourceLocator, sourceRef }: Partial<ElementStandard> = {}) =>
  visibility === 'public' || !!importId || !!sourceLocator || !!sourceRef;

/** Facts about when an element takes place or is due. */
export const dateFactsOf = ({ element }: FunctionalRecord) =>
  (element?.facts ?? []).filter(({ property, confirmed }) => confirmed && /^(event|due)At$/.test(property));

function datesOf(node: BoardNode, record: FunctionalRecord): readonly EntryDate[] {
  const { day, at } = record.orderTable ?? {};
  const own = isExternal(record.element) ? '' : node.moment || node.start;
  const known = at ? [at] : [own, ...dateFactsOf(record).map(({ value }) => value)];
  const dates = new Map<string | number, EntryDate>();
  const add = (date: unknown): void => {
    if (typeof date !== 'string' || !DATE.test(date)) return;
    const time = timeOf(date);
    if (Number.isNaN(time)) return;
    const allDay = date.length === 10;
    const name = allDay ? date : time;
    if (!dates.has(name)) dates.set(name, { date, at: time, allDay });
  };
  known.forEach(add);
  if (day && !at && ![...dates.values()].some((other) => localDateOf(other.at) === day)) add(day);
  return [...dates.values()];
}

/** A day with or without a time. */
const DATE = /^\d{4}-\d{2}-\d{2}(T|$)/;
