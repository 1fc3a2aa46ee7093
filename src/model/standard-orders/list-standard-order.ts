import { localDateOf, localTime } from '../../base/dates';
import type { Locale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import { readQuery, searchForm } from '../../base/text';
import { standardOrderKeyOf } from '../../content/categories/standard-order-keys';
import type { BoardDocument, BoardNode } from '../board/types';
import type { ElementEntry } from '../edit/element-index';
import type { StandardRecord } from '../records/standard-record';
import { elementDay, elementDueAt } from './due';
import { membersOfStandardOrder, recordAt, standardCandidates } from './standard-orders';

export interface StandardListOptions {
  filter?: string;
  sort?: string;
  query?: string;
  /** Milliseconds since 1970. */
  now?: number;
  /** Lists all elements that could be in an order. */
  global?: boolean;
  /** The language for sorting; defaults to that of the device. */
  locale?: Locale;
}

interface Row {
  entry: ElementEntry;
  record: StandardRecord;
}

type Filter = (row: Row, now: number) => boolean;

const FILTERS: Readonly<Record<string, Filter>> = {
  archived: ({ record }) => !!record.archived,
  favorite: ({ record }) => !!record.favorite,
  open: (row) => !isDone(row),
  done: isDone,
  waiting: ({ record }) => !!record.waiting,
  today: ({ entry }, now) => elementDay(entry.node) === localDateOf(now),
  upcoming: ({ entry }, now) => elementDueAt(entry.node) >= now,
  overdue: (row, now) => elementDueAt(row.entry.node) < now && !isDone(row),
};

function isDone({ entry }: Row): boolean {
  return entry.node.status === 'done';
}

type Comparison = (one: Row, other: Row) => number;

const byValue =
  <T extends string | number>(read: (row: Row) => T): Comparison =>
  (one, other) => {
    const [first, second] = [read(one), read(other)];
    return first < second ? -1 : Number(first > second);
  };

const byAge = byValue(({ entry, record }) => record.createdAt ?? entry.board.createdAt ?? '');
const byPriority = byValue(({ entry }) => (entry.node.priority ? 0 : 1));
const byDate = byValue(({ entry: { node } }) => {
  const time = node.moment ? Date.parse(node.moment) : localTime(node.start, '00:00');
  return Number.isNaN(time) ? Number.POSITIVE_INFINITY : time;
});

function comparisonFor(sort: string, locale?: Locale): Comparison {
  const { compare } = new Intl.Collator(locale);
  const byTitle: Comparison = (one, other) => compare(one.entry.node.text, other.entry.node.text);
  const sorts: Readonly<Record<string, Comparison>> = {
    title: byTitle,
    priority: (one, other) => byPriority(one, other) || byTitle(one, other),
    date: (one, other) => byDate(one, other) || byTitle(one, other),
    oldest: byAge,
  };
  return ownValue(sorts, sort) ?? ((one, other) => byAge(other, one));
}

// The texts for the search, kept while one types.

const nodeWords = memoizeWeak(({ text, body, tags, url }: BoardNode): string =>
  searchForm([text, body, tags, url].join(' ')),
);

const recordWords = memoizeWeak(({ goal, contact, place, inventory, message }: StandardRecord): string => {
  const words = [
    ...[goal, contact?.organization, contact?.email, contact?.phone, place?.address],
    ...[inventory?.serial, inventory?.loanTo, message?.channel, message?.contact],
  ];
  return searchForm(words.join(' '));
});

/** The elements of a standard order, filtered and sorted for its screen. */
export function listStandardOrder(
  root: BoardDocument,
  order: string,
  { filter = 'all', sort, query = '', now = Date.now(), global = false, locale }: StandardListOptions = {},
): readonly ElementEntry[] {
  const key = standardOrderKeyOf(order);
  if (!key) return [];
  const includeArchived = filter === 'archived';
  const entries = global
    ? standardCandidates(root, includeArchived)
    : membersOfStandardOrder(root, key, includeArchived);
  const passes = ownValue(FILTERS, filter) ?? (() => true);
  const isFound = readQuery(query);
  const matches = ({ entry, record }: Row) => !query.trim() || isFound(nodeWords(entry.node), recordWords(record));
  return entries
    .map((entry) => ({ entry, record: recordAt(root, entry.key) }))
    .filter((row) => passes(row, now) && matches(row))
    .sort(comparisonFor(sort ?? (key === 'calendar' ? 'date' : 'newest'), locale))
    .map(({ entry }) => entry);
}
