import { type KeyboardEvent, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { joinParts } from '../../base/text';
import { EMPTY_SHELF_TEXTS } from '../../content/texts/empty-list-texts';
import { UPLOADED_TEXT } from '../../content/texts/file-notices';
import { SHELF_LABELS } from '../../content/texts/shelf-labels';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { type ContentsOf, SHELF_FILTERS, type ShelfFilter, shelfRows } from '../../model/collection/shelf-rows';
import type { ElementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { Choice } from '../../ui/pieces/choice';
import { Empty } from '../../ui/pieces/empty';
import { LongList } from '../../ui/pieces/long-list';
import { FolderRow, type FolderRowProps } from './folder-row';
import type { SortAction } from './sort-actions';

interface ShelfListProps extends Pick<FolderRowProps, 'bindings' | 'onChoose' | 'onOpen' | 'disabled'> {
  items: readonly ElementTreeItem[];
  contentsOf: ContentsOf;
  /** A new element, to which the list scrolls. */
  arrived?: ElementKey;
  /** Leads to the page with the uploaded files of a kind. */
  onUploads?(kind: 'documents' | 'media'): void;
  onArrived?(): void;
  /** Returns whether the order changed. */
  onMove(item: ElementTreeItem, offset: number): boolean;
}

const FILTERS = Object.keys(SHELF_FILTERS) as ShelfFilter[];

/** The filter that was chosen last, for as long as the app is open. */
let lastFilter: ShelfFilter = 'all';

/** The elements of the top level, in the person's own order. */
export function ShelfList({ items, contentsOf, arrived, onArrived, onUploads, onMove, ...row }: ShelfListProps) {
  const { p } = useLocale();
  const [chosen, setChosen] = useState(arrived ? 'all' : lastFilter);
  const [wantsSorting, setSorting] = useState(false);
  const isSorting = wantsSorting && items.length > 1 && !row.disabled;
  const filter = isSorting ? 'all' : chosen;
  const rows = useMemo(() => shelfRows(items, contentsOf, filter), [items, contentsOf, filter]);
  const place = useRef<HTMLDivElement>(null);
  const moved = useRef<{ key: ElementKey; action: SortAction }>(undefined);

  // The same button keeps the focus: that of the row that was moved, or of the one in its place when it went to the top.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the rows have just changed their places
  useLayoutEffect(() => {
    const { key, action } = moved.current ?? {};
    moved.current = undefined;
    const rowsThere = [...(place.current?.querySelectorAll<HTMLElement>('[data-personal-sort-row]') ?? [])];
    const button = rowsThere
      .find(({ dataset }) => dataset.personalSortRow === key)
      ?.querySelector<HTMLElement>(`[data-personal-sort-action="${action}"]`);
    button?.focus({ preventScroll: true });
    button?.scrollIntoView({ block: 'nearest' });
  }, [items]);

  const move = (index: number, action: SortAction) => {
    const { item } = rows[index]!;
    const next = action === 'top' ? rows[index - 1]!.item : item;
    moved.current = { key: next.key, action };
    if (!onMove(item, { top: -index, up: -1, down: 1 }[action])) moved.current = undefined;
  };
  const endSorting = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || !isSorting) return;
    event.preventDefault();
    event.stopPropagation();
    setSorting(false);
    place.current?.querySelector<HTMLElement>('.tools > .k-tool')?.focus();
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: Escape ends what a button in it has begun
    <div ref={place} className="pes-shelf" onKeyDown={endSorting}>
      {items.length > 0 && (
        <div className="tools" inert={row.disabled}>
          <Choice
            label={p(SHELF_LABELS.filter)}
            options={FILTERS.map((value) => ({ value, label: p(SHELF_LABELS[value]) }))}
            value={filter}
            onChange={(next) => {
              lastFilter = next;
              setChosen(next);
              setSorting(false);
            }}
          />
          {items.length > 1 && (
            <IconButton
              name={isSorting ? 'check' : 'sort'}
              label={p(isSorting ? SHELF_LABELS.done : SHELF_LABELS.sort)}
              aria-pressed={isSorting}
              onClick={() => setSorting(!isSorting)}
            />
          )}
        </div>
      )}
      {rows.length === 0 && (
        <Empty motif="elements" title={p(SHELF_LABELS.empty)}>
          {p(EMPTY_SHELF_TEXTS[filter])}
        </Empty>
      )}
      <LongList className="rows" items={rows} aim={rows.find(({ item }) => item.key === arrived)} onAimed={onArrived}>
        {(entry) => {
          const index = rows.indexOf(entry);
          const sort = isSorting && {
            isFirst: index === 0,
            isLast: index === rows.length - 1,
            onMove: (action: SortAction) => move(index, action),
          };
          return <FolderRow key={entry.item.key} {...row} row={entry} sort={sort || undefined} />;
        }}
      </LongList>
      {(filter === 'documents' || filter === 'media') && onUploads && (
        <button type="button" className="k-button quiet" disabled={row.disabled} onClick={() => onUploads(filter)}>
          {joinParts(p(UPLOADED_TEXT), p(SHELF_LABELS[filter]))} <span data-turn>→</span>
        </button>
      )}
    </div>
  );
}
