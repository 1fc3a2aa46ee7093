import { localDateOf, momentOrStart, timeOf } from '../../base/dates';
import { memoizeLatest } from '../../base/memoize';
import type { MaplineRole } from '../../content/categories/mapline-names';
import { CONTENT_RECOGNITION_SOURCE, EXAMPLE_BOARD_PREFIX } from '../../content/vocabulary/element-provenance';
import { listBoards } from '../board/board-path';
import type { BoardDocument, BoardNode } from '../board/types';
import { loneItem } from '../collection/element-tree';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { boardEntries, type ElementEntry, entriesByKey } from '../edit/element-index';
import { isCalledOff, restingElements } from '../element/archived-orders';
import { entryOn, isPlanned, orderDay } from '../element/due';
import { isExternal } from '../element/external';
import { isArchived, isDone } from '../element/marks';
import { isInCollection, isOwn, membersOfCategories } from '../element/own';
import { isTask } from '../element/task';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import { type FunctionalRecord, isRecognizedRecord } from '../records/functional-record';
import type { StandardRecord } from '../records/standard-record';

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
  /** The key of the same date of the file from which this one was read. It stands for both. */
  readFrom?: string;
}

type EntryList = readonly TimelineEntry[];

const NONE: EntryList = [];

/** All dates of the person's elements, sorted. */
export const datedTimelineEntries = (root: BoardDocument, today = localDateOf(Date.now())): EntryList =>
  listEntries(root, today);

/** The last result. */
let latest = NONE;

const listEntries = memoizeLatest((root: BoardDocument, today: string): EntryList => {
  const dated = listBoards(root).flatMap((board) => entriesOn(root, board, today));
  const isLeft = ({ ref }: TimelineEntry) => !isCalledOff(root, entriesByKey(root).get(elementKey(ref))!, today);
  const entries = eachOnce(restingElements(root).size > 0 ? dated.filter(isLeft) : dated);
  // Those of the last result are sorted already, which makes sorting fast.
  const kept = latest.filter((entry) => entries.delete(entry));
  latest = [...kept, ...entries].sort(byTime);
  return latest;
});

/** Leaves out the dates that are read from files and shown there. */
function eachOnce(entries: EntryList): Set<TimelineEntry> {
  const read = entries.filter(({ readFrom }) => readFrom !== undefined);
  const keys = new Set(read.length > 0 ? entries.map(({ key }) => key) : []);
  const repeated = new Set(read.filter(({ readFrom }) => keys.has(readFrom!)));
  return new Set(entries.filter((entry) => !repeated.has(entry)));
}

/** Of a full day, the time line shows the first one by name: it mustn't be done while others are open. */
const byTime = (one: TimelineEntry, other: TimelineEntry): number =>
  one.at - other.at || Number(one.done) - Number(other.done) || one.key.localeCompare(other.key);

interface BoardDates {
  elements: readonly ElementEntry[];
  members: ReadonlySet<ElementKey>;
  today: string;
  entries: EntryList;
}

const knownBoards = new WeakMap<BoardDocument, BoardDates>();

/** Cached per board, since the timeline is updated after every typed letter. */
function entriesOn(root: BoardDocument, board: BoardDocument, today: string): EntryList {
  if (board.id.startsWith(EXAMPLE_BOARD_PREFIX)) return NONE;
  const elements = boardEntries(root, board);
  // The categories may lie on other boards.
  const members = membersOfCategories(root);
  const known = knownBoards.get(board);
  if (known?.elements === elements && known.members === members && known.today === today) return known.entries;
  const entries = elements.flatMap((element) => entriesOf(root, element, today));
  knownBoards.set(board, { elements, members, today, entries });
  return entries;
}

function entriesOf(root: BoardDocument, element: ElementEntry, today: string): EntryList {
  const { node, record, standard } = element;
  const mayHaveDates = !!node.moment || !!node.start || !!record.orderTable || !!record.element?.facts;
  if (!mayHaveDates || record.functionalMap || isArchived(element)) return NONE;
  const isListed = isInCollection(root, element);
  if (!isListed && !hasOwnDate(root, element) && !record.orderTable?.day) return NONE;
  return makeEntries(loneItem(root, element), node, record, standard, isListed, today);
}

/** Whether the person can have set an element's date. Those of other things are listed once they are collected. */
export const hasOwnDate = (root: BoardDocument, element: ElementEntry): boolean =>
  isOwn(root, element) && !isExternal(element.record);

const ROLE_ICONS: Partial<Record<MaplineRole, string>> = {
  event: 'appointment',
  thought: 'thought',
  reminder: 'reminder',
};

/** They stay the same objects until something about the element changes. */
const makeEntries = memoizeLatest(
  (
    { key, ref, title, kind, cover }: ElementTreeItem,
    node: BoardNode,
    record: FunctionalRecord,
    standard: StandardRecord,
    isListed: boolean,
    today: string,
  ): EntryList => {
    const element = { node, record, standard };
    const { role } = record.mapline ?? {};
    const file = isRecognizedRecord(record) ? record.element?.sourceRef : undefined;
    return datesOf(element, today).map(({ date, at, allDay }) => ({
      key: `${key}@${allDay ? date : at}`,
      readFrom: file && `${elementKey(file)}@${allDay ? date : at}`,
      ref,
      title,
      at,
      date,
      allDay,
      motif: isTask(element) ? 'task' : ((role && ROLE_ICONS[role]) ?? (isListed ? kind : 'appointment')),
      cover: isListed ? cover : undefined,
      done: isDone(node),
    }));
  },
);

type EntryDate = Pick<TimelineEntry, 'date' | 'at' | 'allDay'>;

/** Facts about when an element takes place or is due. */
export const dateFactsOf = ({ element }: FunctionalRecord) =>
  (element?.facts ?? []).filter(({ property, confirmed }) => confirmed && /^(event|due)At$/.test(property));

function datesOf(element: Pick<ElementEntry, 'node' | 'record' | 'standard'>, today: string): readonly EntryDate[] {
  const { record } = element;
  const hasPlan = isPlanned(element);
  const dated = entryOn(today, element).node;
  const own = isExternal(record) ? '' : momentOrStart(dated);
  // The person may have moved what was read from a file.
  const isRead = record.element?.originSource === CONTENT_RECOGNITION_SOURCE;
  const facts = isRead ? [] : dateFactsOf(record).map(({ value }) => value);
  const known = hasPlan ? [momentOrStart(dated)] : [own, ...facts];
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
  const day = hasPlan ? '' : orderDay(element, dated);
  if (day && ![...dates.values()].some((other) => localDateOf(other.at) === day)) add(day);
  return [...dates.values()];
}

/** A day with or without a time. */
const DATE = /^\d{4}-\d{2}-\d{2}(T|$)/;
