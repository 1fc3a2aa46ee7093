import { memo } from 'react';
import type { OrderBoardView } from '../../model/order-table/order-board';

interface TableLinksProps extends Pick<OrderBoardView, 'links' | 'nodes'> {
  /** The number of rendered pages. */
  end: number;
}

/** Lines between tiles. In SVG units a page is 1 × 1, so the lines stretch with the table. */
export const TableLinks = memo(function TableLinks({ links, nodes, end }: TableLinksProps) {
  return (
    <svg
      className="lines"
      viewBox="0 0 1 1"
      preserveAspectRatio="none"
      aria-hidden="true"
      data-any={links.length > 0 || undefined}
    >
      <g>
        {links.map(({ from, to, member }) => {
          const [one, other] = [nodes.get(from)!.point, nodes.get(to)!.point];
          if (Math.max(one.page + one.x, other.page + other.x) >= end) return null;
          return (
            <line
              key={`${from} ${to}`}
              className={member ? 'k-thread member' : 'k-thread'}
              data-from={from}
              data-to={to}
              x1={one.page + one.x}
              y1={one.y}
              x2={other.page + other.x}
              y2={other.y}
            />
          );
        })}
      </g>
    </svg>
  );
});
