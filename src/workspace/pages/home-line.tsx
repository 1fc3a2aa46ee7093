import type { CSSProperties } from 'react';
import { PLANE_NAMES } from '../../content/vocabulary/planes';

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
      {PLANE_NAMES.map((name, row) => (
        <button
          key={name}
          type="button"
          tabIndex={-1}
          style={{ '--home-stop': row } as CSSProperties}
          data-here={row === currentRow || undefined}
          onMouseDown={(event) => event.preventDefault()}
          onClick={() => row !== currentRow && onPlane(row)}
        >
          {name}
        </button>
      ))}
    </div>
  );
}
