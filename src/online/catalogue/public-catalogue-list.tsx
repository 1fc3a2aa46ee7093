/*
 * Shows an open category either as its own children or, once a filter is set, as the results of a
 * search over all entries. PublicCatalogueList owns the filter and derives the effective filter
 * and the rows from it; Filters, ActiveFilters and the drawer only send changes back through
 * changeFilter. That function also stores the filter, so it outlives the list. Scroll position and
 * focus are handled apart from this, on a change of category and on the return from an entry.
 */
import { type KeyboardEvent, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import type { PublicTopic } from '../../content/catalogue/public-vocabulary';
import { countedElements } from '../../content/texts/kinds/counted-elements';
import type { CatalogueEntry } from '../../model/public-map/catalogue-entry';
import { entryTitle, LANGUAGE_TOPIC, topicOfRoot } from '../../model/public-map/editorial';
import {
  emptyPublicFilter,
  FACET_ROWS,
  type PublicCatalogueFilter,
  type PublicFacet,
  prepareSearch,
  readCatalogueFilter,
  searchPublicCatalogue,
  uniqueCatalogueEntries,
} from '../../model/public-map/public-search';
import { useLocale } from '../../shell/language/locale';
import { readStoredJson, writeStoredJson } from '../../shell/stored';
import { Icon, IconButton } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { Chip } from '../../ui/pieces/chip';
import { Empty } from '../../ui/pieces/empty';
import { LongList } from '../../ui/pieces/long-list';
import './catalogue.css';
import { CatalogueRow } from './catalogue-row';
import { CATALOGUE_TEXTS } from './catalogue-texts';
import { FilterDrawer } from './filter-drawer';
import { useListSwipe } from './use-list-swipe';

/**
 * One key for all categories: the stored filter belongs to the catalogue, not to the category in
 * which it was set.
 */
const FILTER_KEY = 'korvo_public_catalogue_filters_v1';
const LONGEST_QUERY = 160;

interface PublicCatalogueListProps {
  /** The open category. */
  order: CatalogueEntry;
  /**
   * Shown in place of the children when the open category has no children field.
   */
  roots: readonly CatalogueEntry[];
  /** All entries below the roots. */
  entries: readonly CatalogueEntry[];
  /** The entry that was open just now: the list begins at its row. */
  cameFrom?: string;
  onOpen(entry: CatalogueEntry): void;
  onBack(): void;
  /** Shows the category's own order in the person's workspace. */
  onOrganize(): void;
  onDictionary?(): void;
  onSwipe?(dx: number, dy: number): void;
}

/** What the category shows without a filter: the last of several entries with one id, in the place of the first. */
function childrenOf({ children }: CatalogueEntry, roots: readonly CatalogueEntry[]): readonly CatalogueEntry[] {
  // Only a missing list falls back to the roots; an empty one stays empty. Entries with a page are
  // left out here, but this does not touch the search.
  const shown = (children ?? roots).filter(({ page }) => !page);
  // Setting a key again in a Map replaces the value and keeps the place. Entries a1, b, a2, where
  // a1 and a2 share an id, become a2, b.
  return [...new Map(shown.map((entry) => [entry.id, entry])).values()];
}

/** The contents of a public category as a list that can be searched and filtered. */
export function PublicCatalogueList(props: PublicCatalogueListProps) {
  const { order, roots, entries, onOpen, onBack, onOrganize, onSwipe } = props;
  const { p, t, locale } = useLocale();
  const surface = useRef<HTMLElement>(null);
  const scroller = useRef<HTMLDivElement>(null);
  // The handlers go on the whole section, while the scroller tells them whether the list is at its
  // top.
  const swipe = useListSwipe(scroller, onSwipe);
  /** A single shelf is shown without search and filters, and leaves the stored filter alone. */
  const isSingleRoot = roots.length === 1 && roots[0]!.id === 'public-order-bib';
  // Storage is read once, when the list is mounted. After that this state leads, and storage only
  // follows it.
  const [filter, setFilter] = useState(() =>
    isSingleRoot ? emptyPublicFilter() : readCatalogueFilter(readStoredJson(FILTER_KEY, undefined)),
  );
  // Merges into the filter of the current render, so changes that belong together must come in one
  // call: of two calls in one event, the second would undo the first. A single shelf is not
  // stored, as it would overwrite the filter of the full catalogue.
  const changeFilter = (changes: Partial<PublicCatalogueFilter>) => {
    const next = { ...filter, ...changes };
    setFilter(next);
    if (!isSingleRoot) writeStoredJson(FILTER_KEY, next);
  };
  const reset = () => changeFilter(emptyPublicFilter());

  const topic = topicOfRoot(order);
  // The topic of the open category stands in as long as no topic is chosen. In a category with
  // topic 'x', no choice gives ['x'], but a chosen 'y' gives ['y'] alone, so a choice replaces the
  // category's topic and does not add to it.
  const effective = useMemo(
    () => (filter.topics.length === 0 && topic ? { ...filter, topics: [topic.id] } : filter),
    [filter, topic],
  );
  // Judged by the person's filter. With effective, a category that has a topic would always count
  // as filtered and never show its own children. A query of spaces alone does not count either.
  const isFiltering = filter.topics.length > 0 || filter.types.length > 0 || filter.query.trim() !== '';
  // A search covers all entries, not just the children of the category; only the topic in
  // effective ties it to the category.
  const rows = useMemo(
    () => (isFiltering ? searchPublicCatalogue(entries, effective) : childrenOf(order, roots)),
    [isFiltering, entries, effective, order, roots],
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: another category begins at its top
  useLayoutEffect(() => {
    // Runs before the browser paints, so the new category is not seen at the old scroll position.
    if (scroller.current) scroller.current.scrollTop = 0;
    // The tile that opened the list is covered now, so the list gets the focus.
    if (document.activeElement === document.body) surface.current?.focus({ preventScroll: true });
  }, [order.id]);

  // Only the first cameFrom is used. The aim is dropped after one use, so that later changes of
  // the rows do not pull the list back to it.
  const [aim, setAim] = useState(props.cameFrom);
  const focusAim = () => {
    // Ids are escaped because they become part of a CSS selector, where some characters have a
    // meaning of their own.
    const row = aim && surface.current?.querySelector<HTMLElement>(`[data-public-id="${CSS.escape(aim)}"]`);
    // The focus moves to the row only if it still rests on the surface. If the person has gone on
    // to the search field, for example, it stays there.
    if (row && document.activeElement === surface.current) row.focus({ preventScroll: true });
    setAim(undefined);
  };

  const open = (entry: CatalogueEntry) => {
    // A filter left in place would make the opened category show search results instead of its
    // contents. For other entries it is kept, so the same results are there on return.
    if (entry.contentType === 'category' && isFiltering) reset();
    onOpen(entry);
  };
  const leave = (event: KeyboardEvent) => {
    // An open drawer is a dialog of its own, which takes the key first.
    if (event.key !== 'Escape' || event.defaultPrevented) return;
    // The key is used up here, so that handlers further out do not act on the same press.
    event.preventDefault();
    event.stopPropagation();
    onBack();
  };

  // With chosen topics the heading is no longer the category's title, since the rows then come
  // from those topics. A filter that hides the entry to aim at leaves aim undefined, and the list
  // begins without one.
  return (
    <section
      ref={surface}
      tabIndex={-1}
      className="k vx-catalogue"
      aria-label={p(CATALOGUE_TEXTS.region)}
      data-vx-control
      onKeyDown={leave}
      {...swipe}
    >
      <header>
        <IconButton name="return" label={t('back')} onClick={onBack} />
        <div>
          <p className="k-small">{p(CATALOGUE_TEXTS.discover)}</p>
          <h1 className="k-h">
            <bdi>{filter.topics.length > 0 ? 'Elements' : entryTitle(order, locale)}</bdi>
          </h1>
        </div>
        {order.id !== 'public-map' && (
          <button type="button" className="k-button quiet up" onClick={onOrganize}>
            {p(CATALOGUE_TEXTS.organize)}
            <Icon name="forward" />
          </button>
        )}
      </header>
      {!isSingleRoot && (
        <Filters {...props} {...{ filter, effective, rows, isFiltering, topic, reset }} onFilter={changeFilter} />
      )}
      <div className="rows k-sideways" ref={scroller}>
        {rows.length > 0 ? (
          <LongList className="k-list full" items={rows} aim={rows.find(({ id }) => id === aim)} onAimed={focusAim}>
            {(entry) => <CatalogueRow key={entry.id} entry={entry} onOpen={open} />}
          </LongList>
        ) : (
          <>
            <Empty motif="search" title={p(CATALOGUE_TEXTS.nothing)}>
              {p(CATALOGUE_TEXTS.change)}
            </Empty>
            <button type="button" className="k-button quiet" onClick={reset}>
              {p(CATALOGUE_TEXTS.resetFilters)}
            </button>
          </>
        )}
      </div>
    </section>
  );
}

interface FiltersProps extends PublicCatalogueListProps {
  filter: PublicCatalogueFilter;
  effective: PublicCatalogueFilter;
  rows: readonly CatalogueEntry[];
  isFiltering: boolean;
  /** The topic of the open category. */
  topic: PublicTopic | undefined;
  onFilter(changes: Partial<PublicCatalogueFilter>): void;
  reset(): void;
}

/**
 * Draws the search field, the two drawer buttons and the line of state. Apart from the open drawer
 * it keeps nothing, and passes each change up as a partial filter.
 */
function Filters(props: FiltersProps) {
  const { order, entries, filter, effective, rows, isFiltering, topic, onFilter, reset, onDictionary } = props;
  const { p, locale } = useLocale();
  // Remembers the category along with the facet. The drawer is drawn only while both ids agree, so
  // no effect is needed when the category changes.
  const [drawer, setDrawer] = useState<{ facet: PublicFacet; orderId: string }>();
  // Starts preparing the search before anything is typed. New entries or leaving the list abort
  // the run that is still going on.
  useEffect(() => {
    const life = new AbortController();
    void prepareSearch(entries, life.signal);
    return () => life.abort();
  }, [entries]);
  // The number on the button counts the person's own choices, so a topic that comes from the
  // category is not included.
  const opener = (facet: PublicFacet, motif: string, label: string) => (
    <button type="button" className="k-button" onClick={() => setDrawer({ facet, orderId: order.id })}>
      <MotifIcon name={motif} />
      {label}
      {filter[facet].length > 0 && <b>{filter[facet].length}</b>}
    </button>
  );
  // Decides whether the state line counts orders or elements. The length is checked because
  // every() is true for an empty list, which would otherwise be announced as orders.
  const areOrders = !isFiltering && rows.length > 0 && rows.every(({ contentType }) => contentType === 'category');
  // The dictionary is offered in the language category and also wherever that topic is chosen,
  // provided that the host can open it.
  const isLanguage = topic?.id === LANGUAGE_TOPIC || filter.topics.includes(LANGUAGE_TOPIC);
  return (
    <>
      <div className="filters">
        <label className="search">
          <MotifIcon name="search" />
          <input
            className="k-input"
            type="search"
            dir="auto"
            maxLength={LONGEST_QUERY}
            aria-label={p(CATALOGUE_TEXTS.searchLabel)}
            placeholder={p(CATALOGUE_TEXTS.search)}
            value={filter.query}
            onChange={(event) => onFilter({ query: event.target.value })}
          />
        </label>
        {opener('topics', 'categories', p(CATALOGUE_TEXTS.categories))}
        {opener('types', 'types', p(CATALOGUE_TEXTS.elementType))}
      </div>
      <div className="state">
        <p className="k-small" role="status">
          {areOrders ? `${rows.length} ${p(CATALOGUE_TEXTS.orders)}` : countedElements(rows.length, locale)}
          {!isFiltering && order.id === 'public-map' && (
            <>
              {' · '}
              {countedElements(uniqueCatalogueEntries(entries).length, locale)} {p(CATALOGUE_TEXTS.inCatalogue)}
            </>
          )}
        </p>
        {isFiltering && <ActiveFilters filter={filter} onFilter={onFilter} reset={reset} />}
        {isLanguage && onDictionary && (
          <Chip onClick={onDictionary}>
            {p(CATALOGUE_TEXTS.dictionary)}
            <Icon name="open" />
          </Chip>
        )}
      </div>
      {/* Another category closes the drawer. */}
      {drawer?.orderId === order.id && (
        <FilterDrawer
          {...{ entries, filter, effective }}
          facet={drawer.facet}
          count={rows.length}
          onChange={(ids) => onFilter({ [drawer.facet]: ids })}
          onClose={() => setDrawer(undefined)}
        />
      )}
    </>
  );
}

/**
 * Sets the order of the chips: topics before types, whichever was chosen first.
 */
const FACETS: readonly PublicFacet[] = ['topics', 'types'];

/**
 * Chips follow the order of FACET_ROWS, not the order of choosing, and a chosen id without a row
 * there gets no chip. Taking one away sends the rest of its facet: ['a', 'b'] without 'a' is
 * ['b'].
 */
function ActiveFilters({ filter, onFilter, reset }: Pick<FiltersProps, 'filter' | 'onFilter' | 'reset'>) {
  const { p } = useLocale();
  // Trimmed for the chip alone; the field keeps the text as typed. Spaces alone give no chip, in
  // line with isFiltering.
  const query = filter.query.trim();
  return (
    <fieldset className="chips" aria-label={p(CATALOGUE_TEXTS.activeFilters)}>
      {FACETS.flatMap((facet) =>
        FACET_ROWS[facet]
          .filter(({ id }) => filter[facet].includes(id))
          .map(({ id, label }) => (
            <Chip
              key={`${facet}:${id}`}
              aria-pressed
              onClick={() => onFilter({ [facet]: filter[facet].filter((other) => other !== id) })}
            >
              {p(label)}
              <Icon name="close" />
            </Chip>
          )),
      )}
      {query && (
        <Chip aria-pressed onClick={() => onFilter({ query: '' })}>
          <bdi>„{query}“</bdi>
          <Icon name="close" />
        </Chip>
      )}
      <Chip className="reset" onClick={reset}>
        {p(CATALOGUE_TEXTS.reset)}
      </Chip>
    </fieldset>
  );
}
