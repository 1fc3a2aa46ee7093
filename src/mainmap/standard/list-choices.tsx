import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { standardOrderDefinition } from '../../content/categories/standard-orders';
import { STANDARD_ORDER_LABELS, type StandardOrderLabel } from '../../content/texts/standard-order-labels';
import type { StandardListSort } from '../../model/standard-orders/list-standard-order';
import { useLocale } from '../../shell/language/locale';
import { SearchInput } from '../../ui/fields/search-input';
import { Icon } from '../../ui/icons/icon';
import { Chip } from '../../ui/pieces/chip';
import { filtersOf, type GlobalView, type ListFilter } from './list-filters';

const SORTS = { newest: 'newest', title: 'az', date: 'date', priority: 'priority' } as const satisfies Readonly<
  Partial<Record<StandardListSort, StandardOrderLabel>>
>;

export const VIEW_LABELS = { recent: 'recent', favorites: 'favorite', archive: 'archived' } as const satisfies Readonly<
  Record<Exclude<GlobalView, 'all'>, StandardOrderLabel>
>;

interface ListChoicesProps {
  categoryKey: StandardOrderKey;
  query: string;
  filter: ListFilter;
  sort: StandardListSort;
  view: GlobalView;
  onQuery(query: string): void;
  onFilter(filter: ListFilter): void;
  onSort(sort: StandardListSort): void;
  onGlobalViewChange?(view: GlobalView): void;
}

/** Searches, sorts and filters the elements of a standard order. */
export function ListChoices(props: ListChoicesProps) {
  const { categoryKey, query, filter, sort, view, onQuery, onFilter, onSort, onGlobalViewChange } = props;
  const { p, locale } = useLocale();
  const label = (name: StandardOrderLabel) => p(STANDARD_ORDER_LABELS[name]);
  return (
    <>
      <div className="find">
        <Icon name="search" size={20} />
        <SearchInput label={label('search')} query={query} onQuery={onQuery} />
        <select
          aria-label={label('sort')}
          value={sort}
          onChange={(event) => onSort(event.target.value as StandardListSort)}
        >
          {Object.entries(SORTS).map(([value, name]) => (
            <option key={value} value={value}>
              {label(name)}
            </option>
          ))}
        </select>
      </div>
      <div className="filters">
        {view === 'all' ? (
          <>
            {filtersOf(categoryKey).map((name) => (
              <Chip key={name} aria-pressed={name === filter} onClick={() => onFilter(name)}>
                {label(name === 'overdue' ? 'past' : name)}
              </Chip>
            ))}
            {categoryKey === 'inbox' &&
              onGlobalViewChange &&
              (['recent', 'favorites', 'archive'] as const).map((other) => (
                <Chip key={other} onClick={() => onGlobalViewChange(other)}>
                  {label(VIEW_LABELS[other])}
                </Chip>
              ))}
          </>
        ) : (
          <Chip onClick={() => onGlobalViewChange?.('all')}>
            <Icon name="return" size={16} />
            {standardOrderDefinition(categoryKey, locale)!.title}
          </Chip>
        )}
      </div>
    </>
  );
}
