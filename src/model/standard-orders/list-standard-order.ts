import { localDateOf } from '../../base/dates';
import { withoutFieldNames } from '../../base/json';
import type { Locale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import { readQuery, searchForm, westernDigits } from '../../base/text';
import { standardOrderKeyOf } from '../../content/categories/standard-order-keys';
import type { BoardDocument, BoardNode } from '../board/types';
import { timesMade } from '../edit/creation-times';
import { type DatedEntry, elementBeginsAt, elementDueAt, entryOn, takesPlaceOn } from '../element/due';
import { isDone, isPutAway, isStarred } from '../element/marks';
import type { StandardRecord } from '../records/standard-record';
import { membersOfStandardOrder, standardCandidates } from './standard-orders';

export interface StandardListOptions {
  filter?: StandardListFilter;
  sort?: StandardListSort;
  query?: string;
  /** Milliseconds since 1970. */
  now?: number;
  /** Appointments that repeat have the first date from this day on; defaults to today. */
  day?: string;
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
  const byTitle: Comparison = (one, other) => titles.compare(one.node.text, other.node.text);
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

// The texts for the search, kept while one types.

const nodeWords = memoizeWeak(({ text, body, tags, url }: BoardNode): string =>
  searchForm([text, withoutFieldNames(body), tags, url].join(' ')),
);

/** What one knows about a contact, a place, a message or a thing, beside its name. */
export const recordWords = memoizeWeak(({ goal, contact, place, inventory, message }: StandardRecord): string => {
  const { organization, email, phone } = contact ?? {};
  const words = [
    ...[goal, organization, email, place?.address],
    // A number is also found without its blanks.
    ...[phone, westernDigits(phone ?? '').replace(/[^+\d]/g, '')],
    ...[inventory?.serial, inventory?.loanTo, message?.channel, message?.contact],
  ];
  return searchForm(words.join(' '));
});

/** The elements of a standard order, filtered and sorted for its screen. */
export function listStandardOrder(
  root: BoardDocument,
  order: string,
  {
    filter = 'all',
    sort,
    query = '',
    now = Date.now(),
    day = localDateOf(now),
    global = false,
    locale,
  }: StandardListOptions = {},
): readonly DatedEntry[] {
  const key = standardOrderKeyOf(order);
  if (!key) return [];
  const includeArchived = filter === 'archived';
  const entries = global
    ? standardCandidates(root, includeArchived)
    : membersOfStandardOrder(root, key, includeArchived);
  const passes = ownValue<Filter>(FILTERS, filter) ?? (() => true);
  const isFound = readQuery(query);
  const matches = ({ node, standard }: DatedEntry) => !query.trim() || isFound(nodeWords(node), recordWords(standard));
  const listed = entries.map((entry) => entryOn(day, entry)).filter((entry) => passes(entry, now) && matches(entry));
  return sortEntries(root, listed, sort ?? (key === 'calendar' ? 'date' : 'newest'), locale);
}
