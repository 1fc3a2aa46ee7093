import type { CSSProperties } from 'react';
import { PLANE_NAMES } from '../../content/vocabulary/planes';
import { rowsWithPages } from '../navigation/existing-pages';
import { hasPage } from './page-table';

interface HomeLineProps {
  currentRow: number;
  /** Only homes show the line. */
  isShown: boolean;
  onPlane(row: number): void;
}

/**
 * The names of the planes on their homes, with the current one marked. A shorter way for fingers and mice: keyboards and
 * screen readers have the level overview, and would meet everything twice.
 */
export function HomeLine({ currentRow, isShown, onPlane }: HomeLineProps) {
  return (
    <div className="k-depth" aria-hidden="true" inert={!isShown}>
      {rowsWithPages(hasPage).map((row) => (
        <button
          key={row}
          type="button"
          tabIndex={-1}
          style={{ '--home-stop': row } as CSSProperties}
          data-here={row === currentRow || undefined}
          onMouseDown={(event) => event.preventDefault()}
          onClick={() => row !== currentRow && onPlane(row)}
        >
          {PLANE_NAMES[row]}
        </button>
      ))}
    </div>
  );
}
