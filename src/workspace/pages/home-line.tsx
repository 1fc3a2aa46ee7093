import type { CSSProperties } from 'react';
import { PLANE_NAMES } from '../../content/vocabulary/planes';
import { rowsWithPages } from '../navigation/existing-pages';
import { hasPage } from './page-table';

/** The names of the planes on their homes, with the current one marked. */
export function HomeLine({ currentRow }: { currentRow: number }) {
  return (
    <div className="k-depth" aria-hidden="true">
      {rowsWithPages(hasPage).map((row) => (
        <span key={row} style={{ '--home-stop': row } as CSSProperties} data-here={row === currentRow || undefined}>
          {PLANE_NAMES[row]}
        </span>
      ))}
    </div>
  );
}
