import { memo, type ReactNode, useEffect, useMemo, useState } from 'react';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import type { OrderBoardNode, OrderBoardView } from '../../model/order-table/order-board';
import type { ElementKey } from '../../model/records/element-ref';
import { folderColorOf } from './shared/item-tile';
import { TableLinks } from './table-links';
import { TableTile } from './table-tile';

interface TableSurfaceProps {
  view: OrderBoardView;
  /** What the folders among the tiles hold. */
  folders: ReadonlyMap<ElementKey, readonly ElementTreeItem[]>;
  /** The work whose table it is, and what it's called here. */
  work?: ElementTreeItem;
  workName?: string;
  /** The first of two tiles to connect; null while none is chosen, undefined when nobody connects anything. */
  chosen?: ElementKey | null;
  /** The first page that has to be drawn at once beside the very first one. */
  firstPage: number;
  preview: boolean;
  /** What stands on the table beside tiles. */
  children: ReactNode;
}

/** The ground with everything that lies on it. It scrolls under the bars. */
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
                  folderColor={members && folderColorOf(item, work)}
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
 * Row by row, so that the focus and whoever reads aloud go the way of the eyes. It's made once for each time that the
 * table opens: with every tile that moves up, the browser would have to put all others elsewhere.
 */
function readingOrder(nodes: Iterable<OrderBoardNode>): ReadonlyMap<ElementKey, number> {
  const sorted = [...nodes].sort(
    ({ point: one }, { point: other }) => one.page - other.page || rowOf(one) - rowOf(other) || one.x - other.x,
  );
  return new Map(sorted.map(({ item }, place) => [item.key, place]));
}

const ROWS = 3;
const rowOf = ({ y }: { y: number }) => Math.floor(y * ROWS);

/** Of the next page one may see this share. */
const LOOKS_IN = 0.35;
const PAGE = 1;
/** Of the tiles as they stand by themselves. */
const COLUMN = PAGE / 3;

/**
 * As far as the table is drawn, in pages. The first page comes at once, the others while there is nothing else to do.
 * Beside another page one sees no more, and that comes column by column, so that the finger goes on.
 */
function useDrawn(pages: number, firstPage: number, preview: boolean): number {
  const atOnce = preview ? 0 : firstPage + PAGE + LOOKS_IN;
  const [end, setEnd] = useState(atOnce);
  // A quick finger brings the table in before all columns have come.
  if (end < atOnce) setEnd(atOnce);
  useEffect(() => {
    if (end >= (preview ? PAGE + LOOKS_IN : pages)) return;
    if (preview) {
      const frame = requestAnimationFrame(() => setEnd(end + COLUMN));
      return () => cancelAnimationFrame(frame);
    }
    const request = requestIdleCallback(() => setEnd(end + PAGE), { timeout: 200 });
    return () => cancelIdleCallback(request);
  }, [preview, end, pages]);
  return end;
}
