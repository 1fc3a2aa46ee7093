import { localDateOf, momentOrStart, timeOf } from '../../base/dates';
import { memoizeWeak } from '../../base/memoize';
import type { MaplineRole } from '../../content/categories/mapline-names';
import { EXAMPLE_BOARD_PREFIX } from '../../content/vocabulary/element-provenance';
import { listBoards } from '../board/board-path';
import type { BoardDocument, BoardNode } from '../board/types';
import { loneItem } from '../collection/element-tree';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { boardEntries, type ElementEntry } from '../edit/element-index';
import { elementTitle } from '../edit/naming';
import { entryOn, orderDay } from '../element/due';
import { isExternal } from '../element/external';
import { isArchived, isDone } from '../element/marks';
import { isInCollection, isOwn } from '../element/own';
import { isTask } from '../element/task';
import type { ElementRef } from '../records/element-ref';
import { type FunctionalRecord, isRecognizedRecord } from '../records/functional-record';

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

const NONE: EntryList = [];

/** All dates of the person's elements, sorted. */
export function datedTimelineEntries(root: BoardDocument, today = localDateOf(Date.now())): EntryList {
  const known = knownRoots(root);
  if (known.today !== today) Object.assign(known, { today, entries: listEntries(root, today) });
  return known.entries;
}

const knownRoots = memoizeWeak((_root: BoardDocument) => ({ today: '', entries: NONE }));

function listEntries(root: BoardDocument, today: string): EntryList {
  const lists = new Set(listBoards(root).map((board) => entriesOn(root, board, today)));
  // Nearly sorted already, which makes sorting fast.
  const gone = new Set([...latest.lists].flatMap((list) => (lists.has(list) ? [] : list)));
  const added = [...lists].flatMap((list) => (latest.lists.has(list) ? [] : list));
  const entries = [...latest.entries.filter((entry) => !gone.has(entry)), ...added].sort(byTime);
  latest = { lists, entries };
  return entries;
}

const byTime = (one: TimelineEntry, other: TimelineEntry): number =>
  one.at - other.at || one.key.localeCompare(other.key);

interface BoardDates {
  elements: readonly ElementEntry[];
  today: string;
  entries: EntryList;
}

const knownBoards = new WeakMap<BoardDocument, BoardDates>();

/** Cached per board, since the timeline is updated after every typed letter. */
function entriesOn(root: BoardDocument, board: BoardDocument, today: string): EntryList {
  if (board.id.startsWith(EXAMPLE_BOARD_PREFIX)) return NONE;
  const elements = boardEntries(root, board);
  const known = knownBoards.get(board);
  if (known?.elements === elements && known.today === today) return known.entries;
  const entries = elements.flatMap((element) => entriesOf(root, element, today));
  knownBoards.set(board, { elements, today, entries });
  return entries;
}

interface ElementDates {
  /** Replaced whenever anything about the element changes. */
  item: ElementTreeItem;
  isListed: boolean;
  today: string;
  entries: EntryList;
}

const knownElements = new WeakMap<BoardNode, ElementDates>();

function entriesOf(root: BoardDocument, element: ElementEntry, today: string): EntryList {
  const { node, record } = element;
  const mayHaveDates = !!node.moment || !!node.start || !!record.orderTable || !!record.element?.facts;
  if (!mayHaveDates || record.functionalMap || isArchived(element)) return NONE;
  const isListed = isInCollection(root, element);
  if (!isListed && !hasOwnDate(root, element) && !record.orderTable?.day) return NONE;

  const item = loneItem(root, element);
  const known = knownElements.get(node);
  if (known?.item === item && known.isListed === isListed && known.today === today) return known.entries;
  const entries = makeEntries(element, today, isListed ? item : undefined);
  knownElements.set(node, { item, isListed, today, entries });
  return entries;
}

/** Whether the person can have set an element's date. Those of other things are listed once they are collected. */
export const hasOwnDate = (root: BoardDocument, element: ElementEntry): boolean =>
  isOwn(root, element) && !isExternal(element.record);

const ROLE_ICONS: Partial<Record<MaplineRole, string>> = {
  event: 'appointment',
  thought: 'thought',
  reminder: 'reminder',
};

function makeEntries(element: ElementEntry, today: string, item?: ElementTreeItem): EntryList {
  const { node, key, ref, record } = element;
  const { role } = record.mapline ?? {};
  return datesOf(element, today).map(({ date, at, allDay }) => ({
    key: `${key}@${allDay ? date : at}`,
    ref,
    title: item?.title ?? elementTitle(node),
    at,
    date,
    allDay,
    motif: isTask(element) ? 'task' : ((role && ROLE_ICONS[role]) ?? item?.kind ?? 'appointment'),
    cover: item?.cover,
    done: isDone(node),
  }));
}

type EntryDate = Pick<TimelineEntry, 'date' | 'at' | 'allDay'>;

/** Facts about when an element takes place or is due. */
export const dateFactsOf = ({ element }: FunctionalRecord) =>
  (element?.facts ?? []).filter(({ property, confirmed }) => confirmed && /^(event|due)At$/.test(property));

function datesOf(element: ElementEntry, today: string): readonly EntryDate[] {
  const { record } = element;
  const { at } = record.orderTable ?? {};
  const dated = entryOn(today, element).node;
  const own = isExternal(record) ? '' : momentOrStart(dated);
  const facts = dateFactsOf(record).map(({ value }) => value);
  // The element in which an event was recognised shows its confirmed date already.
  const noted = isRecognizedRecord(record) ? (facts.includes(own) ? [] : [own]) : [own, ...facts];
  const known = at ? [at] : noted;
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
  const day = at ? '' : orderDay(element, dated);
  if (day && ![...dates.values()].some((other) => localDateOf(other.at) === day)) add(day);
  return [...dates.values()];
}

/** A day with or without a time. */
const DATE = /^\d{4}-\d{2}-\d{2}(T|$)/;
