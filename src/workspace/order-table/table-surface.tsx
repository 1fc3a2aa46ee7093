import { memo, type ReactNode, useEffect, useMemo, useState } from 'react';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { folderColour } from '../../model/collection/folder-colour';
import type { OrderBoardNode, OrderBoardView } from '../../model/order-table/order-board';
import type { ElementKey } from '../../model/records/element-ref';
import { whenIdle } from '../../ui/when-idle';
import { TableLinks } from './table-links';
import { TableTile } from './table-tile';

interface TableSurfaceProps {
  view: OrderBoardView;
  /** The contents of folders on the table. */
  folders: ReadonlyMap<ElementKey, readonly ElementTreeItem[]>;
  /** The work of the table, and its title there. */
  work?: ElementTreeItem;
  workName?: string;
  /** The first of two tiles to connect; null while none is chosen, undefined when not connecting. */
  chosen?: ElementKey | null;
  /** The first page that must be rendered at once, beside page 0. */
  firstPage: number;
  preview: boolean;
  /** Other content of the table besides tiles. */
  children: ReactNode;
}

/** The scrolling surface with tiles and lines. */
export const TableSurface = memo(function TableSurface(props: TableSurfaceProps) {
  const { view, folders, work, workName, chosen, firstPage, preview, children } = props;
  const { nodes, links, pages } = view;
  const [order] = useState(() => readingOrder(nodes.values()));
  const tiles = useMemo(() => {
    const placeOf = ({ item }: OrderBoardNode) => order.get(item.key) ?? order.size;
    return [...nodes.values()].sort((one, other) => placeOf(one) - placeOf(other));
  }, [order, nodes]);
  const end = useDrawn(pages, firstPage, preview);
  return (
    <div className="viewport">
      <div className="ground" data-order-canvas data-pages={pages} style={{ '--pages': pages } as object}>
        <div className="page">
          <div className="stops" aria-hidden="true">
            {Array.from({ length: pages }, (_, page) => (
              <i key={page} />
            ))}
          </div>
          <TableLinks links={links} nodes={nodes} end={end} />
          {tiles
            .filter(({ point }) => point.page + point.x < end)
            .map((node) => {
              const { item } = node;
              const members = folders.get(item.key);
              return (
                <TableTile
                  key={item.key}
                  node={node}
                  members={members}
                  folderColor={members && folderColour(item, work)}
                  name={item === work ? workName : undefined}
                  chosen={chosen === undefined ? undefined : chosen === item.key}
                />
              );
            })}
          {children}
        </div>
      </div>
    </div>
  );
});

/**
 * Orders the tiles by rows for the focus and screen readers. Computed when the table opens: updating it with every
 * moved tile would make the browser reorder all others.
 */
function readingOrder(nodes: Iterable<OrderBoardNode>): ReadonlyMap<ElementKey, number> {
  const sorted = [...nodes].sort(
    ({ point: one }, { point: other }) => one.page - other.page || rowOf(one) - rowOf(other) || one.x - other.x,
  );
  return new Map(sorted.map(({ item }, place) => [item.key, place]));
}

const ROWS = 3;
const rowOf = ({ y }: { y: number }) => Math.floor(y * ROWS);

/** The share of the next page that is always rendered: a new tile that comes to lie there takes the focus. */
const LOOKS_IN = 0.35;
const PAGE = 1;
/** The least width of a page in wide windows, which show more than one. */
const WIDE_PAGE = 675;
/** The width of a column of tiles. */
const COLUMN = PAGE / 3;

/**
 * How much of the table is rendered, in pages. The first page comes at once, the others when the page is idle. As a
 * neighbour during a swipe only the visible columns are rendered, one per frame, so that the gesture stays smooth.
 */
function useDrawn(pages: number, firstPage: number, preview: boolean): number {
  const [inSight] = useState(() => Math.max(PAGE, window.innerWidth / WIDE_PAGE) + LOOKS_IN);
  const atOnce = preview && firstPage === 0 ? 0 : firstPage + inSight;
  const [end, setEnd] = useState(atOnce);
  // After a fast swipe the table becomes the current page before all columns are rendered.
  if (end < atOnce) setEnd(atOnce);
  useEffect(() => {
    if (end >= (preview ? inSight : pages)) return;
    if (preview) {
      const frame = requestAnimationFrame(() => setEnd(end + COLUMN));
      return () => cancelAnimationFrame(frame);
    }
    return whenIdle(() => setEnd(end + PAGE), 200);
  }, [preview, end, pages, inSight]);
  return end;
}
