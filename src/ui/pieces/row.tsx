import type { HTMLAttributes, ReactNode } from 'react';
import { SafeLink } from '../safe-link';

/** Further attributes go to what can be pressed, or to the whole row. */
interface RowProps extends Omit<HTMLAttributes<HTMLElement>, 'title' | 'onClick'> {
  title: string;
  /** The second line; there is no third. */
  note?: ReactNode;
  /** A `TileArt`, or the check of something that can be ticked off. */
  start?: ReactNode;
  /** Whether it opens further rows in place of these. */
  leadsOn?: boolean;
  /** At most one tool. */
  end?: ReactNode;
  /** The one that is shown beside the list. */
  isCurrent?: boolean;
  /** An address outside of the app: it gets a tab of its own. */
  href?: string;
  onClick?: () => void;
}

/** One thing per line, in a list of the class "k-list". */
export function Row({ title, note, start, leadsOn, end, isCurrent, href, onClick, ...what }: RowProps) {
  const content = (
    <>
      {start}
      <span className="words">
        <b dir="auto">{title}</b>
        {note && <span className="k-small">{note}</span>}
      </span>
      {leadsOn && (
        <span className="on" aria-hidden="true">
          ›
        </span>
      )}
    </>
  );
  const canBePressed = href || onClick;
  return (
    <li className="k-row" aria-current={isCurrent || undefined} {...(!canBePressed && what)}>
      {href && (
        <SafeLink className="what" href={href} target="_blank" rel="noopener noreferrer" onClick={onClick} {...what}>
          {content}
        </SafeLink>
      )}
      {!href && onClick && (
        <button type="button" className="what" onClick={onClick} {...what}>
          {content}
        </button>
      )}
      {!canBePressed && content}
      {end}
    </li>
  );
}
