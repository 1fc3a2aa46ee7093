import { localDateOf } from '../../base/dates';
import type { Locale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { readQuery } from '../../base/search-text';
import { standardOrderKeyOf } from '../../content/categories/standard-order-keys';
import type { BoardDocument } from '../board/types';
import { timesMade } from '../edit/creation-times';
import { elementTitle } from '../edit/naming';
import { type DatedEntry, elementBeginsAt, elementDueAt, entryOn, entryWithin, takesPlaceOn } from '../element/due';
import { isDone, isPutAway, isStarred } from '../element/marks';
import { searchWords } from '../element/text/search-words';
import { membersOfStandardOrder, standardCandidates } from './standard-orders';

export interface StandardListOptions {
  filter?: StandardListFilter;
  sort?: StandardListSort;
  query?: string;
  /** Milliseconds since 1970. */
  now?: number;
  /** The first and last day that a calendar shows: appointments that repeat have a date of these. */
  days?: readonly [first: string, last: string];
  /** Lists all elements that could be in an order. */
  global?: boolean;
  /** The language for sorting; defaults to that of the device. */
  locale?: Locale;
}

type Filter = (entry: DatedEntry, now: number) => boolean;

const FILTERS = {
  archived: isPutAway,
  favorite: isStarred,
  open: ({ node }) => !isDone(node),
  done: ({ node }) => isDone(node),
  waiting: ({ standard }) => !!standard.waiting,
  today: (entry, now) => {
    const today = localDateOf(now);
    return takesPlaceOn(entry, today, today, today);
  },
  upcoming: ({ node }, now) => elementDueAt(node) >= now,
  overdue: ({ node }, now) => elementDueAt(node) < now && !isDone(node),
} satisfies Readonly<Record<string, Filter>>;

export type StandardListFilter = 'all' | keyof typeof FILTERS;

export type StandardListSort = 'title' | 'priority' | 'date' | 'newest' | 'oldest';

type Comparison = (one: DatedEntry, other: DatedEntry) => number;

const byValue =
  <T extends string | number>(read: (entry: DatedEntry) => T): Comparison =>
  (one, other) => {
    const [first, second] = [read(one), read(other)];
    return first < second ? -1 : Number(first > second);
  };

const byPriority = byValue(({ node }) => (node.priority ? 0 : 1));
const byDate = byValue(({ node }) => elementBeginsAt(node));

/** Compares when elements were made. Those of the same time are in the order in which they were added. */
const compareAges = (root: BoardDocument): Comparison => byValue(timesMade(root));

function sortEntries(
  root: BoardDocument,
  entries: DatedEntry[],
  sort: StandardListSort,
  locale?: Locale,
): DatedEntry[] {
  const titles = new Intl.Collator(locale);
  const byTitle: Comparison = (one, other) => titles.compare(elementTitle(one.node), elementTitle(other.node));
  const byAge = compareAges(root);
  const sorts: Readonly<Record<StandardListSort, Comparison>> = {
    title: byTitle,
    priority: (one, other) => byPriority(one, other) || byTitle(one, other),
    date: (one, other) => byDate(one, other) || byTitle(one, other),
    oldest: byAge,
    newest: byAge,
  };
  // A page may still name one of an earlier version.
  const compare = ownValue(sorts, sort) ?? byAge;
  entries.sort(compare);
  return compare === byAge && sort !== 'oldest' ? entries.reverse() : entries;
}

/** The elements of a standard order, filtered and sorted for its screen. */
export function listStandardOrder(
  root: BoardDocument,
  order: string,
  { filter = 'all', sort, query = '', now = Date.now(), days, global = false, locale }: StandardListOptions = {},
): readonly DatedEntry[] {
  const key = standardOrderKeyOf(order);
  if (!key) return [];
  const includeArchived = filter === 'archived';
  const today = localDateOf(now);
  const entries = global
    ? standardCandidates(root, includeArchived)
    : membersOfStandardOrder(root, key, includeArchived, today);
  const passes = ownValue<Filter>(FILTERS, filter) ?? (() => true);
  const isFound = readQuery(query);
  const found = query.trim() ? entries.filter((entry) => isFound(searchWords(entry, locale))) : entries;
  const dated = found.map((entry) => (days ? entryWithin(...days, today, entry) : entryOn(today, entry)));
  const listed = dated.filter((entry) => passes(entry, now));
  return sortEntries(root, listed, sort ?? (key === 'calendar' ? 'date' : 'newest'), locale);
}
