import { dateOfNode, endedBefore } from '../../base/dates';
import type { Locale } from '../../base/languages';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { StandardOrderLabel } from '../../content/texts/standard-order-labels';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import type { ElementEntry } from '../../model/edit/element-index';
import { awaitsTick, type DatedEntry, isPending } from '../../model/element/due';
import { isPaid } from '../../model/element/marks';
import { canBePaid, priceOf } from '../../model/element/price';
import type { StandardRecord } from '../../model/records/standard-record';
import {
  listStandardOrder,
  type StandardListFilter,
  type StandardListSort,
} from '../../model/standard-orders/list-standard-order';

/** What the inbox lists in place of unfiled elements: everything of that kind. */
export type GlobalView = 'all' | 'recent' | 'favorites' | 'archive';

/** The filters of each order; their names are those of their labels. */
const FILTERS: Readonly<Partial<Record<StandardOrderKey, readonly ListFilter[]>>> = {
  // Its favourites are those of all orders, a view of its own.
  inbox: ['all'],
  tasks: ['open', 'today', 'upcoming', 'waiting', 'done', 'all'],
  calendar: ['all', 'overdue'],
  messages: ['all', 'unread'],
  finance: ['all', 'unpaid', 'paid', 'budget'],
  inventory: ['all', 'loaned', 'warranty'],
  places: ['all', 'unvisited', 'visited'],
  media: ['all', 'image', 'video', 'audio'],
  files: ['all', 'document', 'image', 'video', 'audio'],
  projects: ['all', 'open', 'done'],
};

export const filtersOf = (key: StandardOrderKey): readonly ListFilter[] => FILTERS[key] ?? ['all', 'favorite'];

export const firstFilter = (key: StandardOrderKey): ListFilter => (key === 'tasks' ? 'open' : 'all');

/** What an empty list says. It advises to choose all only when something else is chosen. */
export function emptyTextOf(filter: ListFilter, query: string): StandardOrderLabel {
  const isSearching = query.trim() !== '';
  if (filter !== 'all' && (isSearching || filter !== 'open')) return 'noResults';
  return isSearching ? 'notFound' : 'empty';
}

type Test = (node: BoardNode, record: StandardRecord, today: string) => boolean;

const isOfKind =
  (kind: string): Test =>
  (node) =>
    node.kind === kind;

/** The filters that only this screen knows. */
const OWN_FILTERS = {
  image: isOfKind('image'),
  video: isOfKind('video'),
  audio: isOfKind('audio'),
  document: ({ kind }) => !['image', 'video', 'audio'].includes(kind),
  unread: (_, { message }) => !message?.read,
  paid: (_, standard) => isPaid({ standard }),
  unpaid: (_, standard) => canBePaid(priceOf({ standard })) && !isPaid({ standard }),
  budget: (_, standard) => priceOf({ standard })?.kind === 'budget',
  loaned: (_, { inventory }) => !!inventory?.loanTo,
  warranty: (_, { inventory }, today) => !!inventory?.warranty && inventory.warranty >= today,
  visited: (_, { place }) => place?.visited === true,
  unvisited: (_, { place }) => !place?.visited,
} satisfies Readonly<Record<string, Test>>;

type OwnFilter = keyof typeof OWN_FILTERS;

const isOwnFilter = (filter: ListFilter): filter is OwnFilter => Object.hasOwn(OWN_FILTERS, filter);

export type ListFilter = StandardListFilter | OwnFilter;

interface ListChoice {
  query: string;
  filter: ListFilter;
  sort: StandardListSort;
  view: GlobalView;
  locale: Locale;
  now: number;
  /** The first and last day that a calendar shows. */
  days?: readonly [first: string, last: string];
}

/** The elements of an order as the person asks for them, before the screen's own filters. */
export function listEntries(root: BoardDocument, key: StandardOrderKey, choice: ListChoice): readonly DatedEntry[] {
  const { query, filter, sort, view, locale, now, days } = choice;
  const known = isOwnFilter(filter) ? 'all' : filter;
  return listStandardOrder(root, key, {
    query,
    locale,
    now,
    days,
    filter: view === 'archive' ? 'archived' : view === 'favorites' ? 'favorite' : known,
    sort: view === 'recent' ? 'newest' : sort,
    global: key === 'inbox' && view !== 'all',
  });
}

export function withOwnFilter<Entry extends ElementEntry>(
  entries: readonly Entry[],
  filter: ListFilter,
  today: string,
): readonly Entry[] {
  if (!isOwnFilter(filter)) return entries;
  const passes: Test = OWN_FILTERS[filter];
  return entries.filter(({ node, standard }) => passes(node, standard, today));
}

/**
 * Sorted by date, a list would begin with the oldest: here what is over follows what is coming, the latest first. What still
 * waits for its tick isn't over, unless late tasks would bury what is coming, as in a calendar.
 */
export function comingFirst(sorted: readonly DatedEntry[], today: string, beginsLate = true): readonly DatedEntry[] {
  const isOver = (entry: DatedEntry) =>
    endedBefore(entry.node, today) && !(beginsLate && awaitsTick(entry) && isPending(entry));
  const over: DatedEntry[] = [];
  const coming: DatedEntry[] = [];
  const undated: DatedEntry[] = [];
  for (const entry of sorted) {
    const place = dateOfNode(entry.node) === '' ? undated : isOver(entry) ? over : coming;
    place.push(entry);
  }
  return [...coming, ...over.reverse(), ...undated];
}
